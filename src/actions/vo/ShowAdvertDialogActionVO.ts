import type { ReactNode } from 'react';
import { ActionVO } from '../ActionVO';

export class ShowAdvertDialogActionVO extends ActionVO {
  title?: string;
  /** Markup. */
  content?: string;
  yesLabel?: string;
  noLabel?: string;
  onClose?: ((confirmed: boolean) => void) | null;
  /** The address of an image, or an element. */
  logo?: ReactNode;
  className?: string | null;
  icon?: string | null;
  /** "google" and "fb" pick the two rating layouts. */
  advertType?: string | null;
  buttonIcon?: string | null;
  /** Called when the refusing button is pressed, before the dialog closes. */
  buttonNoHandler?: (() => void) | null;
}
