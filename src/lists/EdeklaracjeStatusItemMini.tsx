import type { MouseEvent } from 'react';
import { FormActions } from '#actions/FormActions';
import type { DBForm } from '#model/DBForm';
import { EdeklaracjeStatuses } from '#model/EdeklaracjeStatuses';
import { Icon } from '#ui/Icon';
import { ViewComponent } from '#ui/ViewComponent';

interface EdeklaracjeStatusItemMiniProps {
  form: DBForm;
  /** Called once the status page has been asked for. */
  onShow?: () => void;
}

/** The state of a sent document as an icon, which leads to the page with all about its sending. */
export class EdeklaracjeStatusItemMini extends ViewComponent<EdeklaracjeStatusItemMiniProps> {
  override _updateProps({ form }: EdeklaracjeStatusItemMiniProps): void {
    this._clearBindings();
    this.bindTo(form.meta_header);
  }

  override render() {
    const { form } = this.props;
    if (!form.meta_header.edekl) return null;
    const { icon, iconJPK, label } = EdeklaracjeStatuses.getStatusInfoByType(form.temp_edeklaracjaStatusType)!;
    return (
      <Icon
        className={this.getClassName()}
        icon={form.isJPKform ? iconJPK : icon}
        size={24}
        tooltip={label}
        onClick={this._show}
      />
    );
  }

  /** The row around does not take the click as well. */
  private readonly _show = (event: MouseEvent): void => {
    event.stopPropagation();
    FormActions.showXML(this.props.form);
    this.props.onShow?.();
  };
}
