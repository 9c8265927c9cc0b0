import { page, type ShellAnalytics } from './page';

/** Makes the list in which events wait, and sets what may be stored once the consent is read: call it before that. */
export function startAnalytics(): void {
  page.dataLayer ??= [];
  document.addEventListener('cookie_exist', ({ detail }: CustomEventInit) => {
    const consent = consentOf(detail.adStorageExist, detail.stStorageExist);
    if (page.NATIVE_SHELL) setTimeout(() => waitForShell(consent, 10), 1000);
    else tellTagManager('default', consent, 'default_consent');
  });
}

/** Passes on what the visitor has chosen just now. */
export function updateConsent(advertising: boolean, statistics: boolean): void {
  const consent = consentOf(advertising, statistics);
  const plugin = page.phoneShell?.analytics;
  if (!page.NATIVE_SHELL) tellTagManager('update', consent, 'cookie_consent_update');
  else if (plugin) tellShell(plugin, consent, 'cookie_consent_update');
  else console.error('analytics', 'no plugin');
}

function consentOf(advertising: boolean, statistics: boolean): Record<string, string> {
  const ad = advertising ? 'granted' : 'denied';
  const analytics = statistics ? 'granted' : 'denied';
  return { ad_storage: ad, ad_personalization: ad, ad_user_data: ad, analytics_storage: analytics };
}

function tellTagManager(step: 'default' | 'update', consent: Record<string, string>, event: string): void {
  command('consent', step, consent);
  command('set', 'ads_data_redaction', consent.ad_storage === 'denied');
  page.dataLayer.push({ event });
}

function command(..._parts: unknown[]): void {
  // biome-ignore lint/complexity/noArguments: the tag manager knows a command by this very kind of object.
  page.dataLayer.push(arguments);
}

/** The phone's plugins come some time after the page. */
function waitForShell(consent: Record<string, string>, attempts: number): void {
  const plugin = page.phoneShell?.analytics;
  if (plugin) tellShell(plugin, consent, 'default_consent');
  else if (attempts > 1) setTimeout(() => waitForShell(consent, attempts - 1), 1000);
  else console.error('analytics', 'the plugin never became available');
}

async function tellShell(plugin: ShellAnalytics, consent: Record<string, string>, event: string): Promise<void> {
  if (plugin.kind === 'huawei') {
    console.log('analytics', 'this store knows no consent');
    return;
  }
  try {
    await plugin.setConsent(Object.fromEntries(Object.entries(consent).map((entry) => entry.map((text) => text.toUpperCase()))));
    plugin.logEvent(event, {});
  } catch (error) {
    console.error('analytics', 'consent', error);
  }
}
