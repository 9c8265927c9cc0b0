import { cloneElement, type FocusEvent, type KeyboardEvent, type MouseEvent, type ReactElement, type ReactNode } from 'react';
import { EventDispatcher } from '#event/EventDispatcher';
import type { SimpleEvent } from '#event/SimpleEvent';
import { T } from '#texts/T';
import type { BaseFieldProps } from './BaseField';
import { BaseForm } from './BaseForm';
import { FieldMultiDefinitions } from './FieldMultiDefinitions';
import { FieldTypes } from './FieldTypes';
import type { FormFieldDef } from './FormFieldDef';
import { joinParts, joinValues } from './joinParts';
import { PartsPopover } from './PartsPopover';
import { TextInputField, type TextInputFieldProps } from './TextInputField';

type PartElement = ReactElement<BaseFieldProps>;

interface MultiFieldProps extends TextInputFieldProps {
  /** The components of the parts: first the options of the choice between them, then the inputs. */
  subFields?: readonly PartElement[] | null;
}

const POST_CODES: readonly string[] = [FieldTypes.KOD_POCZTOWY, FieldTypes.KOD_POCZTOWY_ZAGR];

/**
 * A field of an official form that shows one text and is edited in parts, such as an address. Each part has a value of its
 * own; the field's is their joined text. Which parts there are may depend on a choice, here or elsewhere on the form.
 */
export class MultiTextInputBase extends TextInputField<MultiFieldProps> {
  override _updateProps(props: Readonly<MultiFieldProps>): void {
    super._updateProps(props);
    const { data } = this;
    const def = this.fieldDef!;
    if (!(data instanceof EventDispatcher)) return;
    if (def.tempGroupId) this.bindTo(data, 'change', def.tempGroupId);
    for (const { id } of FieldMultiDefinitions.getInputs(def)) this.bindTo(data, 'change', id);
  }

  /** The parts may have been filled in while the field was not there. A document from elsewhere has the text alone. */
  override componentMounted(): void {
    super.componentMounted();
    this._later(1, () => joinValues(this._inputs, this.data) && this._join());
  }

  override handleDataChange(event: SimpleEvent): void {
    if (event.target !== this.data || event.payload === this.fieldName) {
      super.handleDataChange(event);
      return;
    }
    if (event.payload === this.fieldDef!.tempGroupId) {
      FieldMultiDefinitions.showParts(this.fieldDef!, this.data);
      this.forceUpdate();
      // Who has chosen goes on to the input that he gets for it.
      if (this._popover.isOpen && this._onlyInput) this._later(10, () => this.focus());
    }
    // Several parts may change at once.
    this._later(1, () => this._join());
  }

  /** Takes the joined text of the parts. What has been sent stays as it was. */
  private _join(): void {
    if (!this.data || this.formData?.editable === false) return;
    const text = joinValues(this._inputs, this.data, FieldMultiDefinitions.isMultiORfield(this.fieldDef!));
    if (text !== (this.getValue() ?? '')) this.dispatchChange(text, true);
  }

  /** What is missing is told once the user has done with the parts. */
  override revalidate(): void {
    if (!this._popover.isOpen) super.revalidate();
  }

  override shouldRevalidateOnChange(old: unknown, value: unknown): boolean {
    return Boolean(value) && value !== old;
  }

  // The parts

  /** The inputs of the present choice, those that nobody sees included. */
  private get _inputs(): FormFieldDef[] {
    return FieldMultiDefinitions.getPresentInputs(this.fieldDef!, this.data);
  }

  private get _visibleInputs(): FormFieldDef[] {
    return this._inputs.filter((def) => !def.isHidden());
  }

  private get _options(): PartElement[] {
    return this._parts.filter(({ props }) => props.fieldDef!.isRadio);
  }

  private get _parts(): readonly PartElement[] {
    return this.props.subFields ?? [];
  }

  private get _hasChoice(): boolean {
    const { tempGroupId } = this.fieldDef!;
    return Boolean(tempGroupId && this.data?.[tempGroupId]);
  }

  /** No choice has more than one input: that one stands in the box itself. */
  private get _hasOneEach(): boolean {
    const groups = FieldMultiDefinitions.getInputs(this.fieldDef!).map(({ groupIndex }) => groupIndex);
    return Boolean(this.props.inline) && new Set(groups).size === groups.length;
  }

  private get _onlyInput(): PartElement | undefined {
    const [only] = this._hasOneEach ? this._inputs : [];
    return only && this._parts.find(({ props }) => props.fieldDef === only);
  }

  // The popover

  private readonly _popover = new PartsPopover(this, () => {
    const options = this._options;
    const visible = this._visibleInputs;
    if (!options.length && !visible.length)
      return this._hasChoice ? null : { fields: [], warningText: 'Wybierz rodzaj podatnika' };
    if (this._hasOneEach) return options.length ? { fields: options } : null;
    const first = visible.find(({ type }) => POST_CODES.includes(type)) ?? visible.find(({ isCBX }) => !isCBX);
    const last = visible.find(({ id }) => id === this._popover.lastName);
    return { fields: this._parts, focusOn: (last ?? first)?.id };
  });

  override onFocusIn(event?: FocusEvent): void {
    super.onFocusIn(event);
    this._popover.open();
  }

  override onFocusOut(event?: FocusEvent): void {
    if (this._popover.isOpen) this._looseFocus();
    else super.onFocusOut(event);
  }

  override onContentMouseDown(event?: MouseEvent): void {
    this._popover.press(this._onlyInput ? undefined : event);
  }

  override checkKeyDown(event: KeyboardEvent): void {
    // The options stand above the input, which has keys of its own.
    if (this._onlyInput && event.key === 'ArrowUp' && !event.defaultPrevented) this._popover.enter();
    else if (this._onlyInput || !this._popover.openByKey(event)) super.checkKeyDown(event);
  }

  // Drawing

  override isInputReadOnly(): boolean {
    return true;
  }

  override _isSelectRequired(): boolean {
    return false;
  }

  override isHoverable(): boolean {
    return !this._onlyInput && super.isHoverable();
  }

  override getPrompt(header = false): string {
    const def = this.fieldDef;
    if (!def || !this._parts.length) return super.getPrompt(header);
    const visible = this._visibleInputs;
    if (!visible.length) return this._hasChoice ? T.fieldNoInputLabel : super.getPrompt(header);
    const names = def.tempGroupId
      ? joinParts(visible.filter(({ isCBX }) => !isCBX).map((part) => [part, FieldTypes.fieldLabel(part)]))
      : (FieldTypes.fieldLabelByField(def.field) ?? '');
    if (this.isFocused && def.label && visible.length > 1) return `${def.label} (${names.trim()})`;
    return def.tempGroupId ? names : FieldTypes.fieldLabel(def, false, true);
  }

  override renderContent(): ReactNode {
    const only = this._onlyInput;
    if (!only) return super.renderContent();
    const { inputStyle, style } = this.props;
    return cloneElement(only, {
      inline: true,
      label: '',
      inputStyle,
      style: { ...style, left: 0, top: 0 },
      showActionsInField: false,
      onFocusIn: this._popover.open,
      onFocusOut: this._popover.leave,
    });
  }

  override render(): ReactNode {
    if (!this.props.wizard) return super.render();
    if (!this.fieldDef?.visible) return null;
    return (
      <BaseForm data={this.data} formData={this.formData} omitChange>
        {this._parts}
      </BaseForm>
    );
  }
}
