import { UIComponent } from './UIComponent';

/** A surface for things that belong together. */
export class Paper extends UIComponent {}
