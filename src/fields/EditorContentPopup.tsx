import { createRef, type ReactElement, type ReactNode } from 'react';
import { Button } from '#ui/Button';
import { Popover } from '#ui/Popover';
import { PopupManagerPosition } from '#ui/PopupManagerPosition';
import type { BaseField, BaseFieldProps } from './BaseField';
import { BaseForm } from './BaseForm';

/** What the popover of a field offers at the moment. */
export interface PartsOffer {
  /** The components of the parts; those that do not apply draw nothing. */
  fields: readonly ReactElement<BaseFieldProps>[];
  /** The part that gets the focus; without one it stays in the field. */
  focusOn?: string | null;
  /** Stands in place of the parts while nothing can be filled in. */
  warningText?: string;
}

interface EditorContentPopupProps extends PartsOffer {
  /** The field whose parts are edited. */
  field: BaseField;
  /** The popover has gone; gives the part that was edited last. */
  onGone: (lastName: string | null) => void;
}

/** Edits the parts of a field of an official form, above its box. */
export class EditorContentPopup extends Popover<EditorContentPopupProps> {
  static override defaultProps = {
    ...Popover.defaultProps,
    posV: PopupManagerPosition.V_TOP_OUTSIDE,
    posH: PopupManagerPosition.H_CENTER,
    alwaysRefreshPosition: true,
  };

  private readonly _form = createRef<BaseForm>();

  override componentDidMount(): void {
    super.componentDidMount();
    const { focusOn } = this.props;
    if (focusOn) this._form.current?.getFieldByName(focusOn)?.focus();
  }

  override componentWillUnmount(): void {
    super.componentWillUnmount();
    this.props.onGone(this._form.current?.getFocusedField()?.fieldName ?? null);
  }

  override renderChildren(): ReactNode {
    const { field, fields, warningText } = this.props;
    if (warningText) return <span className="warning">{warningText}</span>;
    return (
      <>
        <BaseForm
          ref={this._form}
          data={field.data}
          formData={field.formData}
          parentForm={field.context.parentForm}
          useContextParentForm={false}
          omitChange
          notifyChangeEnabled={false}
        >
          {fields}
        </BaseForm>
        {hasInputs(fields) && (
          <Button modifier="quiet" onClick={this.cancel}>
            Zatwierdź
          </Button>
        )}
      </>
    );
  }
}

/** Whether there is more than options to choose from. */
export function hasInputs(fields: PartsOffer['fields']): boolean {
  return fields.some(({ props }) => !props.fieldDef?.isRadio);
}
