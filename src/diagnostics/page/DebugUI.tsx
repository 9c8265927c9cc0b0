/*
 * Tries out dialogs, notices, sharing and error handling, and can wipe the stored data. Most
 * handlers start something and forget it; the component keeps no state. Clearing the data is the
 * exception: it has its own button in the danger style and goes through a confirmation before the
 * storage is emptied and the application reloaded.
 */
import { Utils } from '#actions/Utils';
import { SocialUtils } from '#core/SocialUtils';
import { AppRouter } from '#routing/AppRouter';
import { Views } from '#settings/Views';
import { T } from '#texts/T';
import { Button } from '#ui/Button';
import { Dialog } from '#ui/Dialog';
import { Dialogs } from '#ui/Dialogs';
import { MessageStyle } from '#ui/MessageStyle';
import { PopupManager } from '#ui/PopupManager';
import { showRandomNotify } from '#ui/showRandomNotify';
import { format } from '#util/format';
import { LocalStorageProxy } from '#util/LocalStorageProxy';
import { plainText } from '#util/plainText';
import { DebugButtons } from './DebugButtons';
import { DebugPanel } from './DebugPanel';
import { reloadAsIs } from './reloadAsIs';

/** The controls of the application, and what becomes of an error. */
export function DebugUI() {
  return (
    <DebugPanel title="UI">
      <DebugButtons
        actions={{
          'Kontolki UI': () => AppRouter.routerPush(Views.UI_TEST),
          'Testowy dialog': showTestDialog,
          // Passes true in about half of the clicks, so a few of them show both cases.
          Notify: () => showRandomNotify(Math.random() > 0.5),
          'Share mail': () => SocialUtils.sendFriends('mail'),
          'Share FB': () => SocialUtils.sendFriends('fb', { link: Utils.getLinkURL(T.mapaZwrotowLink) }),
          'Testowy błąd...': showError,
          'DOM Purify test': domPurify,
        }}
      />
      <div className="row">
        <Button className="danger" modifier="quiet" onClick={clearAllData}>
          Wyczyść dane LocalStorage
        </Button>
      </div>
    </DebugPanel>
  );
}

function showTestDialog(): void {
  // Without a PopupManager instance the click does nothing.
  PopupManager.instance?.addOverlay(<Dialog title="Jakiś fajny tytuł">Wybierz PIT, z którego chcesz wczytać dane</Dialog>);
}

function showError(): never {
  // Thrown in a click handler and not while rendering, so React's error boundaries do not catch
  // it; it tests how errors are taken outside of them.
  throw new Error('Cos sie popsulo i nie chce samo sie naprawic...');
}

function domPurify(): void {
  // The sample mixes a tag, Polish letters, an apostrophe and a dash, to show what is left of each
  // once the markup is gone. The result goes to the console, nothing to the page.
  console.log(format('Tekst bez znaczników: ${p0}', plainText("<b>ąśćńółęĄŚźŹ'-</b>")));
}

async function clearAllData(): Promise<void> {
  const question = 'Jesteś pewien, że chcesz usunąć local storage?';
  const options = { title: '', ok: 'Tak', no: 'Boję się', style: MessageStyle.STYLE_ERROR };
  // Anything but a yes leaves the storage untouched. The clearing stands before the reload, so
  // that the new start finds the storage already emptied.
  if (!(await Dialogs.confirm(question, options))) return;
  LocalStorageProxy.clear();
  reloadAsIs();
}
