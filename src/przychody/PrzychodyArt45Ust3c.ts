import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { PageContent } from '#kreator/content/PageContent';
import type { DaneKreatora } from '#pit/DaneKreatora';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { toldFor } from '#pit/ForWhom';
import { incomeKinds } from '#pit/incomeKinds';

/** One amount for the return, whoever has the entry that leads here. */
export const income45: PageContent<DaneKreatora> = {
  rows: [
    {
      name: 'przychodyArt45Ust3c',
      label:
        'Kwota dochodów (przychodów) podatnika wykazywanych na podstawie art. 45 ust. 3c ustawy (PIT-37, PIT-36, PIT-36L, PIT-38, PIT-39)',
    },
  ],
};

export class PrzychodyArt45Ust3c extends BaseKreatorPage<{ data?: DanePrzychody }> {
  override readonly content = income45;

  override _updateProps(props: PrzychodyArt45Ust3c['props']): void {
    super._updateProps(props);
    this.infoMessage = toldFor(incomeKinds.PrzychodyArt45ust3c.forWhom, this.dane.Rok!);
  }

  override close(commit = false): void {
    const { data, type } = this.props;
    super.close(commit, { newPrzychod: data, type, przychodOrg: null, ocr: false });
  }
}
