import { FormActions } from '#actions/FormActions';
import { EdeklaracjeStatusItemMini } from '#lists/EdeklaracjeStatusItemMini';
import type { DBForm } from '#model/DBForm';
import { DBFormDef } from '#model/DBFormDef';
import { EdeklaracjeStatuses } from '#model/EdeklaracjeStatuses';
import { Icons } from '#settings/Icons';
import { format } from '#texts/format';
import { T } from '#texts/T';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';
import { InlineNotifyItem } from '#ui/InlineNotifyItem';
import { Markup } from '#ui/Markup';
import { DeviceUtil } from '#util/DeviceUtil';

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
      {formDef?.getIsArchived() && <ArchivedAlert formDef={formDef} />}
    </div>
  );
}

/** Of a form that the user has sent by himself, and not by way of the gateway. */
const SENT_BY_HAND = {
  formInfo: 'Formularz został wysłany do e-Urzędu i nie może być w tej chwili edytowany',
  formInfoShort: 'Formularz wysłany do e-Urzędu',
};

function StatusAlert({ form }: { form: DBForm }) {
  const status = EdeklaracjeStatuses.getStatusInfoByType(form.temp_edeklaracjaStatusType)!;
  const { formInfo, formInfoShort } = form.temp_send_internet_pomocnik ? SENT_BY_HAND : status;
  return (
    <InlineNotifyItem closable type={status.alertType} customIcon={<EdeklaracjeStatusItemMini form={form} />}>
      {DeviceUtil.isMobi() ? formInfoShort : formInfo}
    </InlineNotifyItem>
  );
}

function ArchivedAlert({ formDef }: { formDef: DBFormDef }) {
  const current = formDef.temp_archActualForm();
  const isOther = current && current.symbol !== formDef.symbol;
  const details = DeviceUtil.isMobi()
    ? []
    : [formDef.date_to && formDef.temp_dateObInfo(), isOther && format(T.formArchivedCurrent, current.symbol)];
  return (
    <InlineNotifyItem closable type={InlineNotifyItem.TYPE_WARNING} customIcon={<Icon icon={Icons.ARCHIVE} />}>
      <Markup html={['<b>Formularz archiwalny</b>', ...details].filter(Boolean).join('. ')} />
      {current && (
        <Button modifier="link" onClick={() => FormActions.create(current)}>
          {T.redirectToActualForm}
        </Button>
      )}
    </InlineNotifyItem>
  );
}
