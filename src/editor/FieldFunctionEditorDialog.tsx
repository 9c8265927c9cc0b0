import type { ReactNode } from 'react';
import type { FormFieldDef } from '#fields/FormFieldDef';
import { FormFieldsGenerator } from '#model/FormFieldsGenerator';
import { FormFieldsConverter } from '#model/formulas/FormFieldsConverter';
import { Icons } from '#settings/Icons';
import { Button } from '#ui/Button';
import { Dialog } from '#ui/Dialog';
import { Icon } from '#ui/Icon';
import { Input } from '#ui/Input';
import { PopupManagerPosition } from '#ui/PopupManagerPosition';
import type { FormFieldManager } from './FormFieldManager';

interface FieldFunctionEditorDialogProps {
  manager: FormFieldManager;
  /** The field to begin with. */
  fieldDef: FormFieldDef | null;
}

interface FieldFunctionEditorDialogState {
  fieldDef: FormFieldDef | null;
  /** The texts being edited. */
  default_value: string;
  validation: string;
  /** What was computed last. */
  report: string;
  gotoField: string;
}

const byId = (a: FormFieldDef, b: FormFieldDef) => a.id.localeCompare(b.id, undefined, { numeric: true });

/** Shows people who write definitions the formulas of a form's fields, to change and to compute them until the form is closed. */
export class FieldFunctionEditorDialog extends Dialog<FieldFunctionEditorDialogProps, FieldFunctionEditorDialogState> {
  static override defaultProps = {
    ...Dialog.defaultProps,
    hasFooter: false,
    modal: false,
    posH: PopupManagerPosition.H_LEFT,
    posV: PopupManagerPosition.V_TOP,
  };

  override getInitialState() {
    return { ...super.getInitialState(), ...read(this.props.fieldDef) };
  }

  private readonly _show = (id: string): void => {
    this.setState(read(this.props.manager.formData.getFieldById(id)));
  };

  /** Takes the edited text over, converted anew. */
  private _refresh(name: 'default_value' | 'validation'): void {
    const { calculator, formData, formFields } = this.props.manager;
    const def = this.state.fieldDef!;
    def[name] = this.state[name];
    if (name === 'validation') {
      def.valid_validation = null;
      FormFieldsGenerator.initValidationValue(def, formData, formFields);
    } else {
      def.valid_default_value = null;
      FormFieldsGenerator.initFunctionValue(def, formData, formFields);
      calculator.readFormulas();
    }
    this.forceUpdate();
  }

  /** The outcome stays in the dialog: the console is the log, which travels with reports. */
  private readonly _calculate = (): void => {
    const { calculator, formData, formFields } = this.props.manager;
    const def = this.state.fieldDef!;
    const report = this.props.manager.calculateFunctionFields();
    const value = def.valid_default_value ? calculator.run(def.valid_default_value, def) : formFields.getValue(def.id, false);
    const errors = def.validate(formFields.getValue(def.id, false), formFields, formData, true);
    this.setState({ report: JSON.stringify({ value, errors, ...report.toJSON() }, null, 2) });
  };

  override _getTitle(): string {
    const { fieldDef } = this.state;
    return fieldDef ? `Pole: ${fieldDef.id}` : 'Wybierz pole';
  }

  override renderContent(): ReactNode {
    const { fieldDef, gotoField, report } = this.state;
    const { formData } = this.props.manager;
    const fields = formData.fields.source.filter(({ id }) => id).sort(byId);
    const withFormulas = fields.filter((def) => hasFunction(def) || def.validation);
    return (
      <div className="FieldFunctionEditor">
        {fieldDef && hasFunction(fieldDef) && this._renderPart('default_value', 'Funkcja', fieldDef.valid_default_value)}
        {fieldDef?.validation && this._renderPart('validation', 'Walidacja', fieldDef.valid_validation)}
        {report && <pre>OBLICZENIE: {report}</pre>}
        {renderList('Pola funkcji:', withFormulas, fieldDef?.id, this._show)}
        {renderList('Wszystkie pola:', fields, gotoField, (id) => this.setState({ gotoField: id }))}
        <div className="row">
          <b>Id pola:</b>
          <Input aria-label="Id pola:" value={gotoField} onChange={({ target }) => this.setState({ gotoField: target.value })} />
        </div>
        <div className="row">
          <Button modifier="quiet" onClick={() => console.log(`POLE ${gotoField}:`, formData.getFieldById(gotoField))}>
            Info o polu (w konsoli)
          </Button>
          <Button modifier="quiet" onClick={() => console.log('Stan edytora:', this.props.manager)}>
            Stan edytora (w konsoli)
          </Button>
        </div>
      </div>
    );
  }

  private _renderPart(name: 'default_value' | 'validation', title: string, converted: string | null | undefined): ReactNode {
    return (
      <>
        <h4>{title} (oryginalna)</h4>
        <textarea
          aria-label={`${title} (oryginalna)`}
          rows={10}
          spellCheck={false}
          value={this.state[name]}
          onChange={({ target }) => this.setState({ ...this.state, [name]: target.value })}
        />
        <h4>{title} (po konwersji)</h4>
        <div className="row">
          <Button modifier="quiet" onClick={() => this._refresh(name)}>
            <Icon icon={Icons.REFRESH} />
            Odśwież
          </Button>
          <Button modifier="quiet" onClick={this._calculate}>
            <Icon icon={Icons.WIZARD} />
            Oblicz
          </Button>
        </div>
        <textarea aria-label={`${title} (po konwersji)`} rows={10} readOnly value={converted ?? ''} />
      </>
    );
  }
}

function read(fieldDef: FormFieldDef | null) {
  const [default_value, validation] = [fieldDef?.default_value, fieldDef?.validation].map((text) =>
    FormFieldsConverter.preprocessStart(text ?? ''),
  );
  return { fieldDef, default_value, validation, report: '', gotoField: fieldDef?.id ?? '' };
}

function hasFunction(def: FormFieldDef): boolean {
  const isFormula = FormFieldsGenerator.shouldInitFunctionValue(def) || def.type === 'section_virtual';
  return isFormula && Boolean(def.default_value);
}

function renderList(label: string, fields: FormFieldDef[], value: string | undefined, choose: (id: string) => void): ReactNode {
  return (
    <label className="row">
      <b>{label}</b>
      <select value={value ?? ''} onChange={({ target }) => choose(target.value)}>
        <option value="" />
        {fields.map(({ id }) => (
          <option key={id}>{id}</option>
        ))}
      </select>
    </label>
  );
}
