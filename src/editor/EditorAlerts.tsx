import { FormActions } from '#actions/FormActions';
import { ArchivalForm } from '#lists/ArchivalForm';
import { EdeklaracjeStatusItemMini } from '#lists/EdeklaracjeStatusItemMini';
import type { DBForm } from '#model/DBForm';
import { DBFormDef } from '#model/DBFormDef';
import { EdeklaracjeStatuses } from '#model/EdeklaracjeStatuses';
import { DeviceUtil } from '#settings/DeviceUtil';
import { Icons } from '#settings/Icons';
import { T } from '#texts/T';
import { Icon } from '#ui/Icon';
import { InlineNotifyItem } from '#ui/InlineNotifyItem';

/** What the user must know of the open document: how its sending stands, and whether the form is still the present one. */
export function EditorAlerts({ form }: { form: DBForm }) {
  const isSent = form.temp_edeklaracjaStatusType !== EdeklaracjeStatuses.STATUS_NOT_SENT;
  const formDef = form.temp_formDef;
  return (
    <div className="EditorAlerts">
      {isSent && <StatusAlert form={form} />}
      {formDef?.send_internet === DBFormDef.SEND_INTERNET_ATTACHMENT && (
        <InlineNotifyItem
          closable
          customIcon={<Icon icon={Icons.EDEKLARACJA_ATT} />}
          content={DeviceUtil.isMobi() ? T.edeklAttWarningShort : T.edeklAttWarning}
        />
      )}
      {formDef?.getIsArchived() && <ArchivalForm closable formDef={formDef} showForm={FormActions.create} />}
    </div>
  );
}

const { STATUS_ERROR, STATUS_PENDING, STATUS_SIGNED, STATUS_SUCCESS } = EdeklaracjeStatuses;

/** By state, of a form that goes to the office through the user's browser and not by way of the gateway. */
const SENT_BY_HAND: Record<number, [info: string, short: string]> = {
  [STATUS_PENDING]: [
    'Formularz jest w trakcie wysyłki do e-Urzędu i nie może być w tej chwili edytowany',
    'Formularz w trakcie wysyłki do e-Urzędu',
  ],
  [STATUS_SUCCESS]: [
    'Formularz został wysłany do e-Urzędu i nie może być w tej chwili edytowany',
    'Formularz wysłany do e-Urzędu',
  ],
  [STATUS_ERROR]: [
    'Błąd wysyłki do e-Urzędu. Popraw wpisane dane i spróbuj wysłać deklarację ponownie',
    'Błąd wysyłki deklaracji do e-Urzędu. Popraw dane i spróbuj ponownie',
  ],
  [STATUS_SIGNED]: [
    'Formularz jest podpisany i przygotowany do wysyłki, nie może być w tej chwili edytowany',
    'Formularz jest podpisany i przygotowany do wysyłki',
  ],
};

function StatusAlert({ form }: { form: DBForm }) {
  const status = EdeklaracjeStatuses.getStatusInfoByType(form.temp_edeklaracjaStatusType)!;
  const [info, short] = form.temp_send_internet_pomocnik ? SENT_BY_HAND[status.id] : [status.formInfo, status.formInfoShort];
  return (
    <InlineNotifyItem closable type={status.alertType} customIcon={<EdeklaracjeStatusItemMini form={form} />}>
      {DeviceUtil.isMobi() ? short : info}
    </InlineNotifyItem>
  );
}
