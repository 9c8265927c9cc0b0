import { Component, type ReactNode } from 'react';
import { Icons } from '#settings/Icons';
import { StringUtil } from '#util/StringUtil';
import { TextUtils } from '#util/TextUtils';
import { BasePopover } from './BasePopover';
import { Button } from './Button';
import { Checkbox } from './Checkbox';
import { DatePickerPopover } from './DatePickerPopover';
import { Dialog } from './Dialog';
import { Dialogs, type WaitOptions } from './Dialogs';
import { ErrorBoundary } from './ErrorBoundary';
import { GallerySection } from './GallerySection';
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
import { showRandomNotify } from './showRandomNotify';
import { Toolbar } from './Toolbar';
import { UIBackButton } from './UIBackButton';
import { UIList } from './UIList';
import { UITestButton } from './UITestButton';

const { STYLE_ERROR, STYLE_INFO } = MessageStyle;

/** The looks of a button, the usual one first. */
const STYLES = ['cta', 'white', 'quiet', 'light', 'big', 'toolbar', 'outline', 'round', 'round2', 'round3'];

const NOTICES = {
  info: 'Tu jakaś informacja',
  message: 'Tu jakaś wiadomość',
  warning: 'Tu jakieś ostrzeżenie',
  error: 'Tu jakiś błąd',
};

const WAITS: Record<string, [message: string, options?: WaitOptions]> = {
  'Wczytywanie...': ['Wczytywanie...'],
  'Dużo tekstu': ['Wczytywanie ważnych danych albo po prostu czekamy na wolny serwer...'],
  Ikonka: ['Wczytywanie danych z ikonką...', { icon: Icons.CAMERA }],
  Blokowy: ['', { progressBar: true }],
};

const MENU: MenuEntry = {
  id: 'document',
  title: 'Dokument',
  icon: Icons.MORE,
  hasChildren: true,
  expandIcon: true,
  children: [
    { id: 'print', title: 'Drukuj', icon: Icons.PRINT },
    { id: 'mail', title: 'Wyślij e-mailem', icon: Icons.EMAIL },
    { id: 'remove', title: 'Usuń', icon: Icons.DELETE },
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
        <GallerySection title="Button">{this._renderButtons(null)}</GallerySection>
        <GallerySection title="Buttony z ikonkami">{this._renderButtons(<Icon icon={Icons.SETTINGS} />)}</GallerySection>
        {this._renderIcons()}
        {this._renderHeadings()}
        {this._renderNotices()}
        {this._renderDialogs()}
        <GallerySection title="WaitWindow">
          {Object.entries(WAITS).map(([name, [message, options]]) => (
            <Button key={name} modifier="outline" onClick={() => Dialogs.waitShow(message, { cancelable: true, ...options })}>
              {name}
            </Button>
          ))}
        </GallerySection>
        {this._renderInputs()}
        {this._renderRows()}
      </div>
    );
  }

  private readonly _answer = (answer: string) => () => {
    console.log(answer);
    this.setState({ answer });
  };

  private _renderButtons(icon: ReactNode): ReactNode {
    return STYLES.map((modifier) => {
      const button = (
        <Button key={modifier} modifier={modifier} onClick={this._answer(modifier)}>
          {icon}
          {modifier === 'cta' ? 'Cta (domyślny)' : StringUtil.toUpperFirst(modifier)}
        </Button>
      );
      return modifier === 'toolbar' ? <Toolbar key={modifier}>{button}</Toolbar> : button;
    });
  }

  private _renderIcons(): ReactNode {
    return (
      <GallerySection title="Stany i ikony">
        <UITestButton />
        <Button disabled onClick={this._answer('disabled')}>
          Nieaktywny
        </Button>
        <Button modifier="icon" tooltip="Dodaj" onClick={this._answer('add')}>
          <Icon icon={Icons.ADD} />
        </Button>
        <Icon icon={Icons.EDEKLARACJA_SUCCESS} size={48} />
        <Icon icon={Icons.LOADING} spin />
        <ProgressCircular />
        <HelpIcon url="{D}/pomoc" label="Jak to wypełnić?" />
        <HelpIcon url="{D}/pomoc" external />
      </GallerySection>
    );
  }

  private _renderHeadings(): ReactNode {
    return (
      <GallerySection title="Headery">
        {(['h1', 'h2', 'h3', 'h4', 'h5'] as const).map((Heading) => (
          <Heading key={Heading}>
            <Icon icon={Icons.GALLERY} />
            Nagłówek {Heading.toUpperCase()}
          </Heading>
        ))}
      </GallerySection>
    );
  }

  private _renderInputs(): ReactNode {
    const { checked, date, text } = this.state;
    const toggle = () => this.setState({ checked: !checked });
    return (
      <GallerySection title="Formularze">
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
      </GallerySection>
    );
  }

  private _renderRows(): ReactNode {
    const choose = (entry: MenuEntry) => this.setState({ answer: entry.title! });
    return (
      <GallerySection title="Paski, menu i listy">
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
      </GallerySection>
    );
  }

  private _renderNotices(): ReactNode {
    return (
      <GallerySection title="Notify">
        {Object.entries(NOTICES).map(([type, content]) => (
          <InlineNotifyItem key={type} {...{ type, content }} closable />
        ))}
        <Button onClick={() => showRandomNotify()}>Notify popover</Button>
        <Button onClick={showProgress}>Notify z postępem</Button>
        <ErrorBoundary errorLocation="kolumna" errorDetails="Nie udało się narysować tej części." />
      </GallerySection>
    );
  }

  private _renderDialogs(): ReactNode {
    const answer = this._answer;
    const tell = (given: unknown) => answer(String(given))();
    const dialogs: Record<string, (target: Element) => void> = {
      alert: () => Dialogs.alert('Jakaś ważna informacja').then(answer('wciśnięto OK')),
      notify: () => Dialogs.notify('Jakaś mniej ważna informacja').then(answer('wciśnięto OK')),
      confirm: () =>
        Dialogs.confirm('Czy na pewno chcesz to zrobić już teraz?', { title: 'Trudne sprawy' }).then((agreed) =>
          tell(agreed ? 'wciśnięto TAK' : 'wciśnięto NIE'),
        ),
      prompt: () => Dialogs.prompt('Pytanie na śniadanie').then((text) => tell(`Odpowiedź: ${text}`)),
      'lorem ipsum': () => Dialogs.alert(TextUtils.getLoremIpsum(7), { title: 'Lorem ipsum', ok: 'OK', html: true }),
      multipleChoice: () => Dialogs.multipleChoice('Czy masz dzieci?').then(tell),
      timeoutAlert: () => Dialogs.timeoutAlert('Serwer nie odpowiada. Ponowić próbę?', { style: STYLE_ERROR }).then(tell),
      dialog: () => this._open(<ExampleDialog title="Dane osoby" icon={Icons.PERSON} onClose={tell} />),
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
      <GallerySection title="Dialogs">
        {Object.entries(dialogs).map(([name, show]) => (
          <Button key={name} modifier="outline" onClick={(event) => show(event.currentTarget)}>
            {name}
          </Button>
        ))}
        <output>{this.state.answer}</output>
      </GallerySection>
    );
  }

  private _open(dialog: React.ReactElement, target?: Element): void {
    PopupManager.instance!.addOverlay(dialog, target);
  }

  private _openCalendar(target: Element): void {
    const close = (commit: boolean, date: Date) => commit && this.setState({ date });
    PopupManager.instance!.addOverlay(<DatePickerPopover value={this.state.date} onClose={close} />, target);
  }
}

/** A notice that changes while something goes on. */
function showProgress(): void {
  const notice = new NotifyEvent('Synchronizacja', STYLE_INFO, 0, false, Icons.LOADING, true);
  Dialogs.showNotify2(notice);
  setTimeout(() => {
    notice.message = 'Synchronizacja: jeszcze chwila';
    Dialogs.updateNotify(notice);
  }, 1000);
  setTimeout(() => Dialogs.closeNotify(notice), 2000);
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
