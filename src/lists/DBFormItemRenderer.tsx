import type { ReactNode } from 'react';
import { ActionsTypes } from '#actions/ActionsTypes';
import { FormActions } from '#actions/FormActions';
import { getDBFormActions, getDefaultDBFormActions } from '#documents/documentMenu';
import type { DBForm } from '#model/DBForm';
import { EdeklaracjeStatuses } from '#model/EdeklaracjeStatuses';
import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { Icon } from '#ui/Icon';
import { BaseItemRenderer } from './BaseItemRenderer';
import type { ColumnDefVO } from './ColumnDefVO';
import { ColumnTypes } from './ColumnTypes';
import type { StatusProps } from './cells';
import { EdeklaracjeStatusItemMini } from './EdeklaracjeStatusItemMini';
import { ItemDefinitions } from './ItemDefinitions';

const { FORM_MODIFY, FORM_OPEN, FORM_PREVIEW } = ActionsTypes;
/** Codes of sendings of which there is more to tell than how they stand. */
const EXPLAINED = [200, 301, 401];

/** The row of a document: its name, how its sending stands, what can be done with it. */
export class DBFormItemRenderer extends BaseItemRenderer<DBForm> {
  override _loadActions(): void {
    const form = this.props.data;
    this.actionsOnOver = true;
    this.visibleActions = Config.isMobile() ? [] : [FORM_MODIFY, FORM_OPEN, FORM_PREVIEW];
    this.mainActions = Config.isMobile() ? [] : [FORM_MODIFY, FORM_OPEN];
    this.actionItems = getDefaultDBFormActions(form);
    this.mainActionItems = getDBFormActions([form], this.mainActions);
  }

  override renderLeft(): ReactNode {
    return <Icon icon={getIcon(this.props.data)} size={18} />;
  }

  override renderRight(): ReactNode {
    const { data: form, displayColumns } = this.props;
    return (
      <>
        {!displayColumns?.[1] && <EdeklaracjeStatusItemMini form={form} />}
        {form.num_attachments > 0 && <Icon icon={Icons.ATTACH} />}
        {super.renderRight()}
      </>
    );
  }

  /** Where there is no column for it, the row says in words how the sending stands. */
  override _addCustomAttributes(attributes: ReactNode[]): void {
    const { data: form, displayColumns } = this.props;
    if (displayColumns?.[1] || !form.meta_header.edekl) return;
    const { color, id, label } = EdeklaracjeStatuses.getStatusInfoByType(form.temp_edeklaracjaStatusType)!;
    attributes.push(
      <span key={id} style={{ color }}>
        {label}
      </span>,
    );
  }

  override renderColumnContent(column: ColumnDefVO): ReactNode {
    const props = column.type === ColumnTypes.status ? getStatusProps(this.props.data) : null;
    return ItemDefinitions.getColumnRenderer(column, this.props.data, props);
  }
}

/** The header alone does not say who filled a document in: its form does, and without one yet it is the wizard's. */
function getIcon(form: DBForm): string {
  const isOfWizard = form.isHeaderOnly && (!form.meta_header.forms?.length || form.temp_formDef?.isWizardZelvoOnline);
  return isOfWizard ? Icons.WIZARD : form.getIcon();
}

/** How the sending of a document stands. */
function getStatusProps(form: DBForm): StatusProps {
  if (!form.meta_header.edekl) return { label: 'nie wysłano' };
  const info = EdeklaracjeStatuses.getStatusInfoByType(form.temp_edeklaracjaStatusType)!;
  return {
    label: info.label,
    fontWeight: 'bold',
    labelColor: info.color,
    tooltip: info.formInfo,
    icon: form.isJPKform ? info.iconJPK : info.icon,
    action: EXPLAINED.includes(form.temp_edeklaracjaStatus) ? () => FormActions.showXML(form) : undefined,
  };
}
