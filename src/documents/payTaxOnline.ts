import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { Config } from '#settings/Config';
import { shell } from '#util/shell';

/** On the payment pages that follow there is no such form, and nothing happens. */
const SUBMIT = `const form = document.getElementById('bmform'); if (form) { form.target = '_self'; form.submit(); }`;

/** Fills in the page on which the tax of a return is paid, in a window that waits for it or in a new one. */
export function payTaxOnline(dane: DaneKreatora, waiting: Window | null = null): void {
  const container = document.createElement('div');
  const root = createRoot(container);
  flushSync(() => root.render(ZelvoUtils.blueMediaForm(dane)));
  if (Config.NATIVE_SHELL) {
    openInShell(`<html><head></head><body>${container.innerHTML}</body></html>`);
  } else {
    const form = container.querySelector('form')!;
    // From within the window: by its name not every browser finds one that cannot reach back.
    if (waiting) Object.assign(form, { target: '_self', rel: '' });
    (waiting ?? window).document.body.append(container);
    form.submit();
    container.remove();
  }
  root.unmount();
}

/** The form is submitted within the window of the phone application, which opens no second one. */
function openInShell(page: string): void {
  const address = `data:text/html;charset=utf-8,${encodeURIComponent(page)}`;
  const { browser } = shell();
  if (!browser) throw new Error('The phone has no window for the payment');
  const window = browser.open(address, '_blank', 'location=yes,hidden=no');
  window.onLoaded(() => window.runScript(SUBMIT));
}
