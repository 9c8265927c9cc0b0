import { ActionVO } from '../ActionVO';

export class RemoveAllLocalDataActionVO extends ActionVO {}
