import type { ChangeEvent, KeyboardEvent } from 'react';
import { Icons } from '#settings/Icons';
import { Icon } from '#ui/Icon';
import { Input } from '#ui/Input';
import { labels } from '#ui/labels';
import { ViewComponent } from '#ui/ViewComponent';
import type { ListDisplaySettingsVO } from './ListDisplaySettingsVO';

/** Milliseconds after the last key until the list is searched. */
const DELAY = 200;

/** Searches a list while the user types. */
export class ListaDisplaySearch extends ViewComponent<{ displaySettings: ListDisplaySettingsVO }, { text: string }> {
  private _timer?: ReturnType<typeof setTimeout>;

  override getInitialState() {
    return { text: this.props.displaySettings.searchText ?? '' };
  }

  override dispose(): void {
    super.dispose();
    clearTimeout(this._timer);
  }

  override render() {
    const { searchPrompt } = this.props.displaySettings;
    const { text } = this.state;
    return (
      <search className={this.getClassName('ui-SearchInput')}>
        <Icon icon={Icons.SEARCH} />
        <Input
          name="kavelResizableSearch"
          data-lpignore="true"
          modifier="search"
          placeholder={searchPrompt}
          aria-label={searchPrompt}
          value={text}
          onChange={this._type}
          onSubmit={this._submit}
        />
        {text && <Icon className="removeIcon" icon={Icons.CLOSE} size={18} aria-label={labels.clear} onClick={this._clear} />}
      </search>
    );
  }

  private readonly _type = ({ target: { value } }: ChangeEvent<HTMLInputElement>): void => {
    this.setState({ text: value });
    clearTimeout(this._timer);
    this._timer = setTimeout(() => this._search(value), DELAY);
  };

  private readonly _submit = (event: KeyboardEvent): void => {
    event.preventDefault();
    this._search(this.state.text);
  };

  private readonly _clear = (): void => {
    this.setState({ text: '' });
    this._search('');
  };

  private _search(text: string): void {
    const { displaySettings } = this.props;
    clearTimeout(this._timer);
    if (text === (displaySettings.searchText ?? '')) return;
    displaySettings.searchText = text;
    displaySettings.notifyChange('searchText');
  }
}
