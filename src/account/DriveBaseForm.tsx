import { createRef, type ReactNode } from 'react';
import type { KavelDriveLoginRegisterVO } from '#drive/KavelDriveLoginRegisterVO';
import { BaseForm } from '#fields/BaseForm';
import { FieldHeader } from '#fields/FieldHeader';
import { Stats } from '#log/Stats';
import { Config } from '#settings/Config';
import { SettingsModel } from '#settings/SettingsModel';
import { Button } from '#ui/Button';
import type { FormErrorVO } from '#ui/FormErrorVO';
import { InlineNotifyItem } from '#ui/InlineNotifyItem';
import { ViewComponent } from '#ui/ViewComponent';

/** One view of the drive's account, said as data. */
export interface DriveView {
  heading: string;
  /** What the statistics call its showing. */
  event?: string;
  fields: (form: DriveBaseForm) => ReactNode;
  /** The main button. */
  submit: string;
  /** A second button gives up. */
  cancelable?: boolean;
  /** Ways to go on without the button. */
  links?: (form: DriveBaseForm) => ReactNode;
  /** What is wrong although each field has what it asks for. */
  check?: (data: KavelDriveLoginRegisterVO) => FormErrorVO[];
  /** What cannot be undone is asked once more. */
  confirm?: () => Promise<boolean>;
  /** An entry has changed. Without it a change takes the refusal of the last try away. */
  change?: (data: KavelDriveLoginRegisterVO, name: string, value: unknown) => void;
}

interface DriveBaseFormProps {
  content: DriveView;
  data: KavelDriveLoginRegisterVO;
  /** The place that asked for the form. */
  view?: string;
  /** The login was lost: there is an account. */
  isSessionLost?: boolean;
  /** A dialog around it has the heading. */
  modal?: boolean;
  onSubmit: () => void;
  onCancel: () => void;
  onSwitch?: (type: string) => void;
}

/** Draws a view of the account, and hands over what is entered once it is right. */
export class DriveBaseForm extends ViewComponent<DriveBaseFormProps> {
  private readonly _form = createRef<BaseForm>();

  override _updateProps({ data }: DriveBaseFormProps): void {
    this._clearBindings();
    this.bindTo(data, 'change', 'errors');
  }

  override componentMounted(): void {
    const { content, view = '' } = this.props;
    if (content.event) Stats.trackActionEvent(content.event, view);
    const fields = this._form.current?.fields ?? [];
    // A phone would open its keyboard.
    if (Config.isTablet()) (fields.find((field) => !field.getValue()) ?? fields[0])?.focus();
  }

  override render() {
    const { content, data, modal, onCancel } = this.props;
    return (
      <BaseForm ref={this._form} className="DriveBaseForm" data={data} onChange={this._handleChange} onSubmit={this.commit}>
        {!modal && <FieldHeader label={content.heading} />}
        {content.fields(this)}
        {data.errors && <InlineNotifyItem type={InlineNotifyItem.TYPE_ERROR} content={data.formatErrors()} />}
        <div className="buttons">
          {content.cancelable && (
            <Button modifier="light" onClick={onCancel}>
              Anuluj
            </Button>
          )}
          <Button onClick={this.commit}>{content.submit}</Button>
        </div>
        {content.links?.(this)}
      </BaseForm>
    );
  }

  readonly commit = async (): Promise<void> => {
    const { content, data, onSubmit } = this.props;
    const form = this._form.current!;
    const errors = form.validate(false, false);
    // Who has to correct an entry anyway learns at once of all that is wrong.
    const marked = new Set(errors.map(({ name }) => name));
    if (content.check) errors.push(...content.check(data).filter(({ name }) => !marked.has(name)));
    if (errors.length) {
      const order = form.fields.map(({ fieldName }) => fieldName);
      errors.sort((one, other) => order.indexOf(one.name) - order.indexOf(other.name));
      form.showValidationErrors(errors);
      return;
    }
    if (data.login) SettingsModel.setProperty(SettingsModel.USER_EMAIL, data.login);
    if (data.rememberPassword) SettingsModel.setProperty(SettingsModel.REMEMBER_PASSWORD, true);
    if (!content.confirm || (await content.confirm())) onSubmit();
  };

  private readonly _handleChange = (_field: unknown, name: string, value: unknown): void => {
    const { content, data } = this.props;
    if (content.change) content.change(data, name, value);
    else data.errors = null;
  };
}
