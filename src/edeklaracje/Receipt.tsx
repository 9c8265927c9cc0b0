import { Fragment } from 'react';
import { ActionsTypes } from '#actions/ActionsTypes';
import type { DBForm } from '#model/DBForm';
import { DBFormDef } from '#model/DBFormDef';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { KreatorUtil } from '#pit/KreatorUtil';
import { isLapsed } from '#pit/lapse';
import { DeviceUtil } from '#settings/DeviceUtil';
import { Icons } from '#settings/Icons';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';
import { DataFormatter } from '#util/DataFormatter';

const { FORM_PREVIEW, PDF_DISK, PDF_MAIL, PRINTER, TRANSFER_PREVIEW } = ActionsTypes;

const BUTTONS: [label: string, icon: string, action: string][] = [
  ['Zobacz deklarację z UPO', Icons.PREVIEW, FORM_PREVIEW],
  ['Wydrukuj deklarację z UPO', Icons.PRINT, PRINTER],
  ['Pobierz PDF z UPO', Icons.DOWNLOAD, PDF_DISK],
  ['Wyślij PDF z UPO', Icons.EMAIL, PDF_MAIL],
  ['Zobacz dane do przelewu', Icons.CASH, TRANSFER_PREVIEW],
];

interface ReceiptProps {
  form: DBForm;
  onAction: (action: string) => void;
}

/** That a form has been filed, as one would keep it: which one, when and under which number; and what can be done with it. */
export function Receipt({ form, onAction }: ReceiptProps) {
  const receipt = form.getSubformByType(DBFormDef.EDEKLARACJE_UPO_ID) as { upo_id?: string; upo_data?: string } | null;
  const dane = form.extraData as DaneKreatora | null;
  const facts = [
    ['Deklaracja', form.title],
    ['Data wpłynięcia', DataFormatter.getDefaultDateView(new Date(receipt?.upo_data ?? ''))],
    ['Numer referencyjny', receipt?.upo_id],
    ['Do zapłaty', dane && taxDue(dane)],
  ];
  const isOffered: Record<string, boolean> = {
    [PRINTER]: DeviceUtil.isDesktopNotIE(),
    [TRANSFER_PREVIEW]: Boolean(dane?.podatnikDane.KodUrzedu && taxDue(dane)),
  };
  const buttons = BUTTONS.filter(([, , action]) => isOffered[action] ?? true);
  return (
    <section className="Receipt button-rows">
      <dl>
        {facts.map(
          ([label, value]) =>
            value && (
              <Fragment key={label}>
                <dt>{label}</dt>
                <dd>{value}</dd>
              </Fragment>
            ),
        )}
      </dl>
      {buttons.map(([label, icon, action]) => (
        <Button key={action} modifier="quiet" onClick={() => onAction(action)}>
          <Icon icon={icon} size={24} /> {label}
        </Button>
      ))}
    </section>
  );
}

/** Who has filed may still have to pay. */
function taxDue(dane: DaneKreatora): string {
  const sum = dane.leftToPay();
  if (!sum || isLapsed(dane.Rok!)) return '';
  const amount = DataFormatter.formatCurrencyNumber(sum);
  if (dane.isCorrection())
    return `${amount} ${dane.difference() === undefined ? '(razem z kwotą już wpłaconą)' : '(różnica po korekcie)'}`;
  return KreatorUtil.czyKoniecWypelniania(dane.Rok!)
    ? `${amount} z odsetkami za zwłokę: termin już minął`
    : `${amount} do ${KreatorUtil.lastDayText(dane.Rok!)}`;
}
