import { Component, type ReactNode } from 'react';
import { Icons } from '#settings/Icons';
import { BasePopover } from './BasePopover';
import { Button } from './Button';
import { Checkbox } from './Checkbox';
import { DatePickerPopover } from './DatePickerPopover';
import { Dialog } from './Dialog';
import { Dialogs } from './Dialogs';
import { ErrorBoundary } from './ErrorBoundary';
import { HelpIcon } from './HelpIcon';
import { HRule } from './HRule';
import { Icon } from './Icon';
import { ImportFilesMenuItem } from './ImportFilesMenuItem';
import { InfoParagraphForDialogs } from './InfoParagraphForDialogs';
import { InlineNotifyItem } from './InlineNotifyItem';
import { Input } from './Input';
import { List } from './List';
import { ListItem } from './ListItem';
import { MenuButton } from './MenuButton';
import { MessageStyle } from './MessageStyle';
import { NotifyEvent } from './NotifyEvent';
import { Popover } from './Popover';
import { PopupManager } from './PopupManager';
import { ProgressCircular } from './ProgressCircular';
import { Radio } from './Radio';
import { SearchInput } from './SearchInput';
import { type MenuEntry, SimpleMenuItem } from './SimpleMenuItem';
import { Toolbar } from './Toolbar';
import { UIBackButton } from './UIBackButton';
import { UIList } from './UIList';

const { STYLE_ERROR, STYLE_INFO, STYLE_MESSAGE, STYLE_WARNING } = MessageStyle;

const MENU: MenuEntry = {
  id: 'document',
  title: 'Dokument',
  icon: Icons.MORE,
  hasChildren: true,
  expandIcon: true,
  children: [
    { id: 'print', title: 'Drukuj', icon: Icons.PRINT },
    { id: 'mail', title: 'Wyślij e-mailem', icon: Icons.EMAIL, badge: 2 },
    { id: 'remove', title: 'Usuń', icon: Icons.DELETE, dividerBefore: true },
  ],
};

const ROWS = Array.from({ length: 500 }, (_, index) => ({ id: index + 1, title: `Deklaracja ${index + 1}` }));

interface GalleryState {
  checked: boolean;
  text: string;
  date: Date | null;
  /** The last answer that a dialog gave. */
  answer: string;
}

/** Every control and every dialog of the kit on one page, to look at and to try out. */
export class Gallery extends Component<object, GalleryState> {
  override state: GalleryState = { checked: true, text: '', date: null, answer: '' };

  override render() {
    return (
      <div className="Gallery" style={{ display: 'grid', gap: 20, padding: 20 }}>
        {this._renderButtons()}
        {this._renderInputs()}
        {this._renderRows()}
        {this._renderNotices()}
        {this._renderDialogs()}
      </div>
    );
  }

  private readonly _answer = (answer: string) => () => this.setState({ answer });

  private _renderButtons(): ReactNode {
    return (
      <Section title="Przyciski i ikony">
        {['cta', 'quiet', 'light', 'white', 'outline', 'cta big'].map((modifier) => (
          <Button key={modifier} modifier={modifier} onClick={this._answer(modifier)}>
            {modifier}
          </Button>
        ))}
        <Button disabled onClick={this._answer('disabled')}>
          Nieaktywny
        </Button>
        <Button onClick={this._answer('save')}>
          <Icon icon={Icons.SAVE} />
          Zapisz
        </Button>
        <Button modifier="icon" tooltip="Dodaj" onClick={this._answer('add')}>
          <Icon icon={Icons.ADD} />
        </Button>
        <Icon icon={Icons.HOME} />
        <Icon icon={Icons.EDEKLARACJA_SUCCESS} size={48} />
        <Icon icon={Icons.LOADING} spin />
        <ProgressCircular />
        <HelpIcon url="{D}/pomoc" label="Jak to wypełnić?" />
        <HelpIcon url="{D}/pomoc" external />
      </Section>
    );
  }

  private _renderInputs(): ReactNode {
    const { checked, date, text } = this.state;
    const toggle = () => this.setState({ checked: !checked });
    return (
      <Section title="Pola">
        <Input
          placeholder="Imię"
          aria-label="Imię"
          value={text}
          onChange={(event) => this.setState({ text: event.target.value })}
        />
        <Checkbox aria-label="Zgoda" checked={checked} onClick={toggle} />
        <Checkbox aria-label="Sprzeciw" checked={checked} modifier="cross" onClick={toggle} />
        <Radio aria-label="Tak" name="choice" checked={checked} onChange={toggle} />
        <Radio aria-label="Nie" name="choice" checked={!checked} onChange={toggle} />
        <Button modifier="white" onClick={(event) => this._openCalendar(event.currentTarget)}>
          <Icon icon={Icons.CALENDAR} />
          {date?.toLocaleDateString('pl') ?? 'Data'}
        </Button>
        <SearchInput prompt="Znajdź formularz" showIcon onChange={(answer) => this.setState({ answer })} />
      </Section>
    );
  }

  private _renderRows(): ReactNode {
    const choose = (entry: MenuEntry) => this.setState({ answer: entry.title! });
    return (
      <Section title="Paski, menu i listy">
        <Toolbar className="Gallery-wide">
          <UIBackButton onClick={this._answer('back')} />
          Pasek strony
        </Toolbar>
        <MenuButton item={MENU} onClick={choose} />
        <MenuButton item={MENU} iconOnly title="Menu" onClick={choose} />
        <div style={{ width: 280 }}>
          <SimpleMenuItem item={{ id: 'home', title: 'Start' }} icon={Icons.HOME} selected tappable onClick={choose} />
          <SimpleMenuItem item={{ ...MENU, expandable: true }} icon={Icons.DOCUMENT} tappable onClick={choose} />
          <ImportFilesMenuItem />
          <HRule margin={10} />
          <List
            dataSource={['PIT-37', 'PIT-36']}
            renderRow={(title) => (
              <ListItem key={title}>
                <div className="left">
                  <Icon icon={Icons.FORM} />
                </div>
                <div className="center">{title}</div>
              </ListItem>
            )}
          />
        </div>
        <div style={{ width: 280, height: 200 }}>
          <UIList dataProvider={ROWS} rowHeight={40} itemRenderer={Row} />
        </div>
      </Section>
    );
  }

  private _renderNotices(): ReactNode {
    return (
      <Section title="Komunikaty">
        {['info', 'message', 'warning', 'warningBig', 'error'].map((type) => (
          <InlineNotifyItem key={type} type={type} closable title="Tytuł" content={`Komunikat <b>${type}</b>`} />
        ))}
        <ErrorBoundary errorLocation="kolumna" errorDetails="Nie udało się narysować tej części." />
      </Section>
    );
  }

  private _renderDialogs(): ReactNode {
    const answer = this._answer;
    const tell = (given: unknown) => this.setState({ answer: String(given) });
    const dialogs: Record<string, (target: Element) => void> = {
      showNotify: () => Dialogs.showNotify('Zapisano <b>PIT-37</b>', { style: STYLE_MESSAGE }),
      showNotify2: () => this._showProgress(),
      alert: () =>
        Dialogs.alert('Numer NIP jest niepoprawny.', { title: 'Uwaga', ok: 'Rozumiem', style: STYLE_WARNING }).then(answer('ok')),
      notify: () => Dialogs.notify('Deklaracja została wysłana.').then(answer('ok')),
      confirm: () => Dialogs.confirm('Czy usunąć deklarację <b>PIT-37</b>?').then(tell),
      prompt: () => Dialogs.prompt('Nazwa deklaracji').then(tell),
      multipleChoice: () => Dialogs.multipleChoice('Czy masz dzieci?').then(tell),
      timeoutAlert: () => Dialogs.timeoutAlert('Serwer nie odpowiada. Ponowić próbę?', { style: STYLE_ERROR }).then(tell),
      waitShow: () => Dialogs.waitShow('Wczytywanie...', { cancelable: true }),
      waitShowIcon: () =>
        Dialogs.waitShow('Wysyłanie', { icon: Icons.SEND, iconSize: 48, cancelable: true, progressBar: true, modal: true }),
      dialog: () =>
        this._open(<ExampleDialog title="Dane osoby" icon={Icons.PERSON} onClose={(commit) => answer(String(commit))()} />),
      popover: (target) =>
        this._open(
          <Popover closable style={{ padding: 40 }}>
            Treść okienka
          </Popover>,
          target,
        ),
      broken: () => this._open(<BrokenDialog />),
      popup: () => PopupManager.instance!.addPopup(<ExampleDialog title="Strona z adresem" />, 'galeria'),
    };
    return (
      <Section title="Okna">
        {Object.entries(dialogs).map(([name, show]) => (
          <Button key={name} modifier="outline" onClick={(event) => show(event.currentTarget)}>
            {name}
          </Button>
        ))}
        <output>{this.state.answer}</output>
      </Section>
    );
  }

  private _open(dialog: React.ReactElement, target?: Element): void {
    PopupManager.instance!.addOverlay(dialog, target);
  }

  private _openCalendar(target: Element): void {
    const close = (commit: boolean, date: Date) => commit && this.setState({ date });
    PopupManager.instance!.addOverlay(<DatePickerPopover value={this.state.date} onClose={close} />, target);
  }

  /** A notice that changes while something goes on. */
  private _showProgress(): void {
    const notice = new NotifyEvent('Synchronizacja', STYLE_INFO, 0, false, Icons.LOADING, true);
    Dialogs.showNotify2(notice);
    setTimeout(() => {
      notice.message = 'Synchronizacja: jeszcze chwila';
      Dialogs.updateNotify(notice);
    }, 1000);
    setTimeout(() => Dialogs.closeNotify(notice), 2000);
  }
}

function Section({ children, title }: { children: ReactNode; title: string }) {
  return (
    <section>
      <h4>{title}</h4>
      <div style={{ display: 'flex', flexWrap: 'wrap', gap: 15, alignItems: 'center' }}>{children}</div>
    </section>
  );
}

function Row({ data, style }: { data: { title: string }; style: React.CSSProperties }) {
  return (
    <ListItem style={style}>
      <div className="center">{data.title}</div>
    </ListItem>
  );
}

class ExampleDialog extends Dialog {
  override renderContent() {
    return (
      <>
        <InfoParagraphForDialogs infoText="Podaj dane <b>z dowodu osobistego</b>." />
        <Input aria-label="Nazwisko" placeholder="Nazwisko" value={this.state.data.name} onChange={this._handleChange} />
      </>
    );
  }

  override commit(): void {
    if (this.state.data.name) super.commit();
    else this.addWarning('Wpisz nazwisko.');
  }

  private readonly _handleChange = (event: React.ChangeEvent<HTMLInputElement>): void => {
    this.state.data.name = event.target.value;
    this.forceUpdate();
  };
}

/** Shows what becomes of a dialog that cannot be drawn. */
class BrokenDialog extends BasePopover {
  override render(): never {
    throw new Error('This dialog is broken on purpose.');
  }
}
