import { Config } from '#settings/Config';
import { BrowserUtil } from '#util/BrowserUtil';
import { openWaiting } from './waitingWindow';

/** Other browsers open a document, and print it from there. */
export function printsInPlace(): boolean {
  const { BROWSER_CHROME, BROWSER_EDGE, BROWSER_OPERA } = BrowserUtil;
  return (BROWSER_CHROME || BROWSER_EDGE || BROWSER_OPERA) && !Config.IS_IOS;
}

/** Whoever presses "Drukuj" has the window at once in which the document will open. */
export function expectPrint(): void {
  if (!printsInPlace()) openWaiting('Drukowanie', 'Trwa przygotowanie wydruku…');
}
