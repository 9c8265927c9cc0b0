import { UIComponent } from './UIComponent';

/** A small label with a border. */
export class Tag extends UIComponent {}
