import type { ChangeEvent, KeyboardEvent } from 'react';
import { Icons } from '#settings/Icons';
import { S } from '#settings/S';
import { Button } from './Button';
import { Icon } from './Icon';
import { Input } from './Input';
import { labels } from './labels';
import { ViewComponent } from './ViewComponent';

interface SearchInputProps {
  searchText?: string;
  /** The placeholder. */
  prompt?: string;
  onChange: (text: string) => void;
  onSubmit?: (text: string) => void;
  showIcon?: boolean;
  /** Nothing is reported until the button is pressed. */
  searchButton?: boolean;
  /** Empties the field; false for none. */
  closeIcon?: string | false;
}

/** Milliseconds after the last key until the text is reported. */
const CHANGE_DELAY = 200;

/** A search box. */
export class SearchInput extends ViewComponent<SearchInputProps, { searchText: string }> {
  static defaultProps: Partial<SearchInputProps> = { closeIcon: Icons.CLOSE };

  private _timer?: ReturnType<typeof setTimeout>;
  private _reported?: string;

  override getInitialState() {
    return { searchText: this.props.searchText ?? '' };
  }

  /** Takes over a new text of its owner, but no echo of its own: the user may have typed on. */
  override _updateProps({ searchText }: SearchInputProps): void {
    if (searchText === undefined || searchText === this.props.searchText || searchText === this._reported) return;
    clearTimeout(this._timer);
    this._reported = undefined;
    this.setState({ searchText });
  }

  override dispose(): void {
    super.dispose();
    clearTimeout(this._timer);
  }

  override render() {
    const { closeIcon, prompt, searchButton, showIcon } = this.props;
    const { searchText } = this.state;
    return (
      <form className="ui-SearchInput">
        {showIcon && <Icon size={S.iconSize} icon={Icons.SEARCH} />}
        <Input
          id="input-search"
          name="kavelSearch"
          data-lpignore="true"
          focused
          modifier="search"
          placeholder={prompt}
          aria-label={prompt}
          value={searchText}
          onChange={this._handleChange}
          onSubmit={this._handleSubmit}
        />
        {searchButton && (
          <Button style={{ marginLeft: 10 }} onClick={() => searchText && this._report(searchText)}>
            <Icon modifier="white" size={S.iconSize} icon={Icons.SEARCH} />
            Szukaj
          </Button>
        )}
        {searchText && closeIcon && (
          <Icon
            className="removeIcon"
            size={S.iconSizeMedium}
            icon={closeIcon}
            aria-label={labels.clear}
            style={searchButton ? { right: 125 } : null}
            onClick={this._clear}
          />
        )}
      </form>
    );
  }

  private _report(text: string): void {
    clearTimeout(this._timer);
    this._reported = text;
    this.props.onChange(text);
  }

  private readonly _handleChange = (event: ChangeEvent<HTMLInputElement>): void => {
    const searchText = event.target.value;
    this.setState({ searchText });
    clearTimeout(this._timer);
    if (!this.props.searchButton) this._timer = setTimeout(() => this._report(searchText), CHANGE_DELAY);
  };

  private readonly _handleSubmit = (event: KeyboardEvent): void => {
    event.preventDefault();
    this.props.onSubmit?.(this.state.searchText);
  };

  private readonly _clear = (): void => {
    this.setState({ searchText: '' });
    this._report('');
  };
}
