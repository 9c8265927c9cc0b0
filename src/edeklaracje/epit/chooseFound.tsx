import type { ReactNode } from 'react';
import { T } from '#texts/T';
import { Button } from '#ui/Button';
import { Dialogs } from '#ui/Dialogs';
import { MessageStyle } from '#ui/MessageStyle';

const CHOICE = 'tepAlert';

/** Offers what was found on the state's portal, a button each; nothing when the user takes none of it. */
export function chooseFound<F>(message: ReactNode, found: F[], nameOf: (one: F) => string, no = ''): Promise<F | null> {
  return new Promise((resolve) => {
    const take = (one: F) => {
      resolve(one);
      Dialogs.timoutAlertHide(CHOICE);
    };
    const additionalButtons = found.map((one, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the list stays as it is
      <Button key={index} modifier="quiet" onClick={() => take(one)}>
        Wczytaj {nameOf(one)}
      </Button>
    ));
    const options = { title: T.information, ok: '', no, html: true, timeout: 0, style: MessageStyle.STYLE_INFO };
    Dialogs.timeoutAlert(message, { ...options, additionalButtons, uid: CHOICE }).then(() => resolve(null));
  });
}
