import { ActionVO } from '../ActionVO';

export class MainMenuHideActionVO extends ActionVO {}
