import { ActionVO } from '../ActionVO';

export class MainMenuShowActionVO extends ActionVO {}
