import { BaseField } from './BaseField';

/** Shows a value as text, a paragraph for each of its lines. */
export class LabelField extends BaseField {
  /** The paragraphs. */
  formatOutput() {
    return this.getFormattedValue()
      .split('\n')
      .map((line, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a line is known by its place
        <p key={index} className="paragraph">
          {line}
        </p>
      ));
  }

  override renderContent() {
    const style = this.props.inline ? { ...this.getInputStyle(true), ...this.fieldFormatStyles() } : undefined;
    return (
      <div className="fields-statement" style={style}>
        {this.formatOutput()}
      </div>
    );
  }
}
