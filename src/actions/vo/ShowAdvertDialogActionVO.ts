import { ActionVO } from '../ActionVO';

/** Another program of the maker's. */
export interface Advert {
  title?: string;
  /** Markup. */
  content?: string;
  /** The address of a picture. */
  logo: string;
  /** Below the picture. */
  icon?: string;
  className?: string | null;
  yesLabel?: string;
  buttonIcon?: string;
  onYes: () => void;
  /** A button that refuses; without it the dialog is closed by its title. */
  noLabel?: string;
  buttonNoHandler?: () => void;
  /** The way to do it here, if there is one. */
  stayLabel?: string;
  onStay?: () => void;
}

export class ShowAdvertDialogActionVO extends ActionVO {
  declare readonly type: 'ShowAdvertDialogActionVO';

  constructor(public advert: Advert) {
    super();
  }
}
