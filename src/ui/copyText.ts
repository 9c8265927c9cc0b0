/*
 * Waits for the clipboard helper's answer, then shows one of two notices; the one for a failure
 * carries the error style.
 */
import { BrowserUtil } from '#util/BrowserUtil';
import { Dialogs } from './Dialogs';
import { MessageStyle } from './MessageStyle';

/** Copies a text and tells how it went. */
export async function copyText(text: string): Promise<void> {
  if (await BrowserUtil.copyToClipboard(text)) Dialogs.showNotify('Tekst został skopiowany do schowka');
  else Dialogs.showNotify('Nie udało się skopiować tekstu do schowka', { style: MessageStyle.STYLE_ERROR });
}
