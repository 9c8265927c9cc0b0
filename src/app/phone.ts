import type { VersionFile } from '#core/LoadVersionXmlOperation';
import { storePage } from '#core/storePage';
import { URLUtil } from '#net/URLUtil';
import { Config } from '#settings/Config';
import { Version } from '#settings/Version';
import { Dialogs } from '#ui/Dialogs';

/** What the application does in the phone's shell alone. */
export function connectPhone(): void {
  document.addEventListener('click', openLink);
}

/** A web view would open the page of a link in place of the application: the phone shows it instead. */
function openLink(event: MouseEvent): void {
  const link = event.target instanceof Element ? event.target.closest('a') : null;
  if (!link?.href || event.defaultPrevented || link.download || link.protocol === 'blob:') return;
  if (link.origin === location.origin && link.pathname === location.pathname) return;
  event.preventDefault();
  void URLUtil.nativeShellNavigateToURL(link.href);
}

/** Tells of a newer phone application, where the version file names one and the store has its page. */
export async function checkPhoneVersion(file: VersionFile | null): Promise<void> {
  const newest = file?.[Config.IS_IOS ? 'ios' : 'android'];
  const page = storePage();
  if (!newest || !page || !isNewer(newest, Version.getVersion())) return;
  const question = `W ${page.store} czeka nowsza wersja aplikacji (${newest}). Masz wersję ${Version.getVersion()}. Zaktualizuj ją, aby korzystać z aktualnych formularzy i przepisów.`;
  const options = { title: 'Nowa wersja aplikacji', ok: 'Aktualizuj', no: 'Później' };
  if (await Dialogs.confirm(question, options)) URLUtil.navigateToURL(page.url, '_system');
}

function isNewer(version: string, than: string): boolean {
  return version.localeCompare(than, 'en', { numeric: true }) > 0;
}
