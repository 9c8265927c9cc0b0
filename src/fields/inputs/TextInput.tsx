import type { ChangeEvent, CSSProperties, KeyboardEvent, ReactElement, ReactNode } from 'react';
import { textWidth } from '#ui/textWidth';
import { FieldSearchAction } from '../FieldSearchAction';
import { showFieldSearch } from '../showFieldSearch';
import { BaseInput, type BaseInputProps, type BaseInputState } from './BaseInput';
import { InputPrompt } from './InputPrompt';
import { type Options, optionsOf } from './optionsOf';

export interface TextInputProps {
  type?: string;
  inputMode?: 'text' | 'decimal' | 'numeric' | 'email' | 'tel';
  maxLength?: number;
  inputStyle?: CSSProperties;
  /** A long text keeps its size. */
  skipFontAutoSize?: boolean;
  /** The value can only be chosen from the list. */
  blockManualInput?: boolean;
  dataProvider?: Options | null;
  /** Refuses a key; `text` is what stands there. */
  validateKey?: (key: string, text: string) => boolean;
  /** Enter was pressed. */
  onSubmit?: () => void;
}

interface TextInputState {
  inputStyle?: CSSProperties;
  /** The text was set smaller, so all of it is in the tooltip. */
  shouldDisplayTitle: boolean;
}

type Control = HTMLInputElement | HTMLTextAreaElement;

/** One line of text. What is too long is set smaller while the user is elsewhere. */
export class TextInput<P = object, S = object> extends BaseInput<P & TextInputProps, S & TextInputState> {
  static readonly MIN_FONT_SIZE_PX = 9;
  static override defaultProps: Partial<BaseInputProps & TextInputProps> = {
    ...BaseInput.defaultProps,
    type: 'text',
    inputMode: 'text',
  };

  /** The text that the size was found for; none while the user types. */
  private _fitted: string | null = null;

  override getInitialState(): S & TextInputState & BaseInputState {
    return { ...super.getInitialState(), inputStyle: this.props.inputStyle, shouldDisplayTitle: false };
  }

  override componentDidMount(): void {
    this.componentDidUpdate();
  }

  override componentDidUpdate(): void {
    const text = this.state.focused ? null : String(this.getFormattedValue());
    if (text === this._fitted) return;
    this._fitted = text;
    // Beside its buttons.
    this._setTargetFontSize(text ?? '', text ? this.rootRef.current?.querySelector('input')?.offsetWidth : 0);
  }

  /** Sets the text in the largest size that fits the width; without one in its own size. */
  private _setTargetFontSize(text: string, width = 0): void {
    const { inputStyle, skipFontAutoSize } = this.props;
    if (!width || skipFontAutoSize) {
      this._setStyle(inputStyle, false);
      return;
    }
    const { fontFamily, fontSize } = getComputedStyle(this.rootRef.current!);
    const start = Number.parseFloat(String(inputStyle?.fontSize ?? fontSize));
    let size = start;
    while (size > TextInput.MIN_FONT_SIZE_PX && textWidth(text, `${size}px ${fontFamily}`) > 0.95 * width) size--;
    this._setStyle({ ...inputStyle, fontSize: size }, size < start);
  }

  private _setStyle(inputStyle: CSSProperties | undefined, shouldDisplayTitle: boolean): void {
    this.setState({ inputStyle, shouldDisplayTitle } as S & TextInputState & BaseInputState);
  }

  /** Whether a key may be typed. */
  validateKey(key: string, text: string): boolean {
    return this.props.validateKey?.(key, text) ?? true;
  }

  protected _onKeyDown(event: KeyboardEvent): void {
    const { onSubmit } = this.props;
    if (event.key !== 'Enter' || !onSubmit) return;
    this.onCommit(this.state.value);
    onSubmit();
  }

  protected readonly _onChange = (event: ChangeEvent<Control>): void => {
    this.onChange(event.target.value);
  };

  private readonly _onKeyPress = (event: KeyboardEvent): void => {
    if (event.key.length === 1 && !this.validateKey(event.key, String(this.state.value ?? ''))) event.preventDefault();
  };

  /** An entry of the list was chosen on the search page. */
  onSelect(item: any): void {
    this.onCommit(item[optionsOf(this.props.dataProvider)!.dataField]);
  }

  override renderExtensions(withoutSearch = false): ReactElement[] {
    const extensions = super.renderExtensions();
    const provider = optionsOf(this.props.dataProvider);
    if (withoutSearch || this.props.disabled || !provider || (provider.loaded && !provider.length)) return extensions;
    const search = () => showFieldSearch(this, provider, (item) => this.onSelect(item));
    return [
      ...extensions,
      <FieldSearchAction key="searchAction" dataProvider={provider} visible={this.state.focused} onPress={search} />,
    ];
  }

  protected override renderPrompt(): ReactNode {
    const { focused, value } = this.state;
    if (focused || value || value === 0) return null;
    return <InputPrompt prompt={this.props.prompt} baseClassName={this.props.baseClassName} />;
  }

  protected override renderInput(): ReactNode {
    const { inputMode, maxLength, name = '', type } = this.props;
    const text = String(this.getFormattedValue());
    return (
      <input
        {...this.inputProps}
        {...{ inputMode, maxLength, type }}
        value={text}
        style={this.state.inputStyle}
        title={this.state.shouldDisplayTitle ? text : undefined}
        autoComplete="off"
        data-testid={`TextInput_${name}`}
        onChange={this._onChange}
        onKeyDown={(event) => this._onKeyDown(event)}
        onKeyPress={this._onKeyPress}
      />
    );
  }
}
