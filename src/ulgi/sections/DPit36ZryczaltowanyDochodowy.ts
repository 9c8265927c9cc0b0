import { FieldTypes } from '#fields/FieldTypes';
import { BaseKreatorPage, type BaseKreatorPageProps } from '#kreator/BaseKreatorPage';
import type { PageContent } from '#kreator/content/PageContent';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { MONTHS } from '#pit/months';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { Config } from '#settings/Config';
import { T } from '#texts/T';
import { byQuarter } from '../advances/months';
import { type LiabilityProps, personsShown } from './DPit36ObliczenieZobowiazania';

/** Flat income tax month by month. */
export function flatTax(props: LiabilityProps): PageContent<DaneKreatora> {
  return {
    rows: [
      { notice: T.polaMogaZostacPuste, style: 'info' },
      {
        notice: 'Podaj kwoty zryczałtowanego podatku dochodowego w poszczególnych miesiącach (zaokrąglone do pełnych złotych)',
        style: 'info',
      },
      {
        name: 'roznica_zryczaltowany_a_podatek_zagranica_bez_zaokr',
        type: FieldTypes.CBX,
        label: 'Różnicę między podatkiem zryczałtowanym, a zapłaconym zaokrąglij do pełnych złotych.',
      },
      ...personsShown(props).flatMap(({ genitive, person }) => [
        ...(props.zMalzonkiem ? [{ heading: `Rozliczenie ${genitive}:` }] : []),
        ...byQuarter<DaneKreatora>(
          MONTHS.map((month) => ({
            name: ZelvoUtils.getSumField(`pit36_kwota_zryczaltowany_dochodowy_${month}`, person),
            label: Config.MONTHS[month - 1],
            props: { integer: true },
          })),
        ),
      ]),
    ],
  };
}

export class DPit36ZryczaltowanyDochodowy extends BaseKreatorPage<LiabilityProps & BaseKreatorPageProps> {
  override readonly content = flatTax(this.props);
}
