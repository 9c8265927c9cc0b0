import { page } from './page';

/** Whether the visitor's stored choice allows advertising and statistics. */
interface Consent {
  adStorageExist: boolean;
  stStorageExist: boolean;
}

/** Makes the list in which events wait, and sets what may be stored once the consent is read: call it before that. */
export function startAnalytics(): void {
  page.dataLayer ??= [];
  document.addEventListener('cookie_exist', (event) => setDefaultConsent((event as CustomEvent<Consent>).detail));
}

function setDefaultConsent({ adStorageExist, stStorageExist }: Consent): void {
  const ad = adStorageExist ? 'granted' : 'denied';
  const statistics = stStorageExist ? 'granted' : 'denied';
  const consent = { ad_storage: ad, ad_personalization: ad, ad_user_data: ad, analytics_storage: statistics };
  if (page.NATIVE_SHELL) {
    setTimeout(() => tellShell(consent, 10), 1000);
    return;
  }
  command('consent', 'default', consent);
  if (!adStorageExist) command('set', 'ads_data_redaction', true);
  page.dataLayer.push({ event: 'default_consent' });
}

function command(..._parts: unknown[]): void {
  // biome-ignore lint/complexity/noArguments: the tag manager knows a command by this very kind of object.
  page.dataLayer.push(arguments);
}

/** The phone's plugins come some time after the page. */
async function tellShell(consent: Record<string, string>, attempts: number): Promise<void> {
  const plugin = page.phoneShell?.analytics;
  if (!plugin) {
    if (attempts > 1) setTimeout(() => tellShell(consent, attempts - 1), 1000);
    else console.error('analytics', 'the plugin never became available');
    return;
  }
  if (plugin.kind === 'huawei') return;
  try {
    await plugin.setConsent(Object.fromEntries(Object.entries(consent).map((entry) => entry.map((text) => text.toUpperCase()))));
    plugin.logEvent('default_consent', {});
  } catch (error) {
    console.error('analytics', 'consent', error);
  }
}
