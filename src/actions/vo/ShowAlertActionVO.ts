import { ActionVO } from '../ActionVO';

export class ShowAlertActionVO extends ActionVO {
  message = '';
  buttonOKHandler: (() => void) | null = null;
  header = 'Informacja';
  buttonOK = 'OK';
  html = false;
  style = 'info';
  className = '';
}
