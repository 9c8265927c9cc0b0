import type { DBFormDef } from '#model/DBFormDef';
import { DeviceUtil } from '#settings/DeviceUtil';
import { Icons } from '#settings/Icons';
import { T } from '#texts/T';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';
import { InlineNotifyItem } from '#ui/InlineNotifyItem';
import { Markup } from '#ui/Markup';
import { format } from '#util/format';

interface ArchivalFormProps {
  formDef: DBFormDef;
  /** Begins the form that has taken its place. */
  showForm: (current: DBFormDef) => void;
  closable?: boolean;
}

/** Says that a form holds no more, and leads to the present one. */
export function ArchivalForm({ closable = false, formDef, showForm }: ArchivalFormProps) {
  const current = formDef.temp_archActualForm();
  const isOther = current && current.symbol !== formDef.symbol;
  const details = DeviceUtil.isMobi()
    ? []
    : [formDef.date_to && formDef.temp_dateObInfo(), isOther && format(T.formArchivedCurrent, current.symbol)];
  return (
    <InlineNotifyItem closable={closable} type={InlineNotifyItem.TYPE_WARNING} customIcon={<Icon icon={Icons.ARCHIVE} />}>
      <Markup html={['<b>Formularz archiwalny</b>', ...details].filter(Boolean).join('. ')} />
      {current && (
        <Button modifier="link" onClick={() => showForm(current)}>
          {T.redirectToActualForm}
        </Button>
      )}
    </InlineNotifyItem>
  );
}
