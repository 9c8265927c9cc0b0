import { UIComponent } from './UIComponent';

export class Toolbar extends UIComponent {}
