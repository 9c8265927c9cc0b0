import { page } from './page';
import { _shellReady } from './shell';

/** Makes the list in which events wait, and sets what may be stored once the consent is read: call it before that. */
export function startAnalytics(): void {
  page.dataLayer ??= [];
  document.addEventListener('cookie_exist', ({ detail }: CustomEventInit) => {
    passOn(detail.adStorageExist, detail.stStorageExist, 'default', 'default_consent');
  });
}

/** Passes on what the visitor has chosen just now. */
export function updateConsent(advertising: boolean, statistics: boolean): void {
  passOn(advertising, statistics, 'update', 'cookie_consent_update');
}

function passOn(advertising: boolean, statistics: boolean, step: 'default' | 'update', event: string): void {
  const consent = consentOf(advertising, statistics);
  if (page.NATIVE_SHELL) void _shellReady().then(() => tellShell(consent, event));
  else tellTagManager(step, consent, event);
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

async function tellShell(consent: Record<string, string>, event: string): Promise<void> {
  const plugin = page.phoneShell?.analytics;
  if (!plugin || plugin.kind === 'huawei') {
    console.log('analytics', plugin ? 'this store knows no consent' : 'no plugin');
    return;
  }
  try {
    await plugin.setConsent(Object.fromEntries(Object.entries(consent).map((entry) => entry.map((text) => text.toUpperCase()))));
    plugin.logEvent(event, {});
  } catch (error) {
    console.error('analytics', 'consent', error);
  }
}
