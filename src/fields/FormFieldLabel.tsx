import { type CSSProperties, createRef, type ReactNode } from 'react';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { ViewComponent } from '#ui/ViewComponent';

export interface FormFieldLabelProps {
  text?: string;
  /** Boxes of a printed field, one for each character; 0 for plain text. */
  blanks?: number;
  width?: number | string;
  height?: number | string;
  align?: string;
  /** The size to begin with; a text that does not fit is set smaller. */
  fontSize?: number;
  minFontSize?: number;
  maxLines?: number;
  name?: string;
  header?: boolean;
  /** A text too long at the smallest size is cut to `maxLines`. */
  overflowHeight?: boolean;
  inline?: boolean;
  autosizeFont?: boolean;
  /** Fit again when the window changes its size. */
  autosizeStage?: boolean;
  style?: CSSProperties;
}

/** The style members whose change draws the label again. */
const STYLES = ['opacity', 'textAlign', 'fontWeight'] as const;
const CUT: CSSProperties = { display: '-webkit-box', position: 'absolute', left: '0', right: '0', overflow: 'hidden' };

/** The sizes found for texts in boxes of a given size: a form shows hundreds alike, and each measurement lays out the page. */
const KNOWN_SIZES = new Map<string, number>();

/**
 * A text fitted into a box, or spread over the character boxes of a printed form. It lies over an input that says the same,
 * so nobody hears it twice.
 */
export class FormFieldLabel extends ViewComponent<FormFieldLabelProps> {
  static defaultProps: Partial<FormFieldLabelProps> = {
    text: '',
    blanks: 0,
    width: '100%',
    height: 'auto',
    align: 'left',
    fontSize: 18,
    minFontSize: 6,
    maxLines: 2,
    inline: true,
    autosizeFont: true,
  };

  private readonly _box = createRef<HTMLDivElement>();
  private readonly _text = createRef<HTMLDivElement>();
  private _timer?: ReturnType<typeof setTimeout>;

  override componentMounted(): void {
    this.resize();
    if (this._isFitted && this.props.autosizeStage) AppDispatcher.addEventListener(AppEvent.APP_RESIZE, this.resize, this);
  }

  override componentDidUpdate(): void {
    this.resize();
  }

  override dispose(): void {
    super.dispose();
    clearTimeout(this._timer);
    AppDispatcher.removeObjectListeners(this);
  }

  override shouldComponentUpdate(props: Readonly<FormFieldLabelProps>): boolean {
    const { blanks, style, text } = this.props;
    if (text !== props.text || blanks !== props.blanks || !style || !props.style) return true;
    return STYLES.some((name) => style[name] !== props.style![name]);
  }

  private get _blanks(): number {
    return this.props.inline ? (this.props.blanks ?? 0) : 0;
  }

  private get _isFitted(): boolean {
    return Boolean(this.props.autosizeFont && !this._blanks);
  }

  private get _startSize(): number {
    return Number(this.props.style?.fontSize) || this.props.fontSize!;
  }

  /** Fits the text, as soon as its box has a size. */
  readonly resize = (): void => {
    clearTimeout(this._timer);
    if (this._isFitted && !this._onResize()) this._timer = setTimeout(this.resize, 200);
  };

  /** Sets the text in the largest size that fits; false while there is nothing to measure. */
  _onResize(): boolean {
    const [box, text] = [this._box.current, this._text.current];
    if (!box || !text) return false;
    if (text.dataset.cut) {
      delete text.dataset.cut;
      for (const name of [...Object.keys(CUT), 'webkitLineClamp', 'webkitBoxOrient', 'visibility'])
        (text.style as any)[name] = '';
    }
    // Untouched where the size is right: each change costs the page a layout.
    const setSize = (size: number) => {
      if (text.style.fontSize !== `${size}px`) text.style.fontSize = `${size}px`;
    };
    const key = this._getKey();
    const known = KNOWN_SIZES.get(key);
    if (known) {
      setSize(known);
      return true;
    }
    if (!box.offsetWidth || !box.offsetHeight) return false;
    const { maxLines, minFontSize, overflowHeight, style } = this.props;
    const [width, height] = [box.offsetWidth, box.offsetHeight];
    const fits = (size: number) => {
      setSize(size);
      return text.scrollWidth - 2 <= width && Math.max(text.offsetHeight, text.scrollHeight) - 2 <= height;
    };
    let [low, high] = [minFontSize!, this._startSize];
    if (fits(high)) return remember(key, high);
    while (high - low > 1) {
      const middle = (low + high) >> 1;
      if (fits(middle)) low = middle;
      else high = middle;
    }
    if (fits(low)) return remember(key, low);
    const isFaint = Number(style?.opacity ?? 1) < 1;
    if (isFaint) text.style.visibility = 'hidden';
    else if (overflowHeight) Object.assign(text.style, CUT, { webkitLineClamp: maxLines, webkitBoxOrient: 'vertical' });
    if (isFaint || overflowHeight) text.dataset.cut = 'true';
    return true;
  }

  /** All that the size depends on; empty where the box takes its own size from the page. */
  private _getKey(): string {
    const { header, height, inline, minFontSize, text, width } = this.props;
    if (!inline || typeof width !== 'number' || typeof height !== 'number') return '';
    // All digits are equally wide: amounts of one length fit alike.
    const shape = text?.replace(/\d/g, '0');
    return [width, height, this._startSize, minFontSize, this._fontWeight, header, shape].join('|');
  }

  override render(): ReactNode {
    return this._blanks > 0 ? this._renderBoxes() : this._renderText();
  }

  private get _fontWeight(): string {
    return this.props.style?.fontWeight === 'bold' ? 'bold' : '400';
  }

  private _renderText(): ReactNode {
    const { header, height, inline, style, text } = this.props;
    const width = inline ? this.props.width : 'auto';
    const { alignItems, left, maxHeight, opacity, textAlign = 'left', top } = style ?? {};
    return (
      <div
        ref={this._box}
        aria-hidden
        className={`${this.getClassName()}${header ? ' header' : ''}`}
        style={{ width, height, maxHeight, alignItems, opacity, ...(inline && { left, top }) }}
      >
        <div
          ref={this._text}
          className={typeof width === 'number' && width <= 25 ? 'non_padding' : 'padding'}
          style={{ width: '100%', whiteSpace: 'pre-wrap', textAlign, fontWeight: this._fontWeight, fontSize: this._startSize }}
        >
          {text}
        </div>
      </div>
    );
  }

  private _renderBoxes(): ReactNode {
    const { align, height, style, text = '', width } = this.props;
    const cell = Number.parseFloat(String(width)) / Math.max(this._blanks, text.length);
    const isRight = align === 'right' || style?.textAlign === 'right';
    return (
      <div
        aria-hidden
        className={`${this.getClassName()}${isRight ? ' right' : ''}`}
        style={{ opacity: style?.opacity, fontWeight: this._fontWeight, width, height, maxHeight: style?.maxHeight }}
      >
        {[...text].map((character, index) => (
          <span
            // biome-ignore lint/suspicious/noArrayIndexKey: a character is known by its box
            key={index}
            className="blank"
            style={{ width: Math.round((index + 1) * cell) - Math.round(index * cell) }}
          >
            {character}
          </span>
        ))}
      </div>
    );
  }
}

function remember(key: string, size: number): true {
  // Until its own font is there, a text is as wide as in another one.
  if (key && document.fonts.status === 'loaded') {
    if (KNOWN_SIZES.size > 5000) KNOWN_SIZES.clear();
    KNOWN_SIZES.set(key, size);
  }
  return true;
}
