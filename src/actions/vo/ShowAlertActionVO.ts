/*
 * Describes an alert whose defaults suffice: setting only the message gives an "info" alert headed
 * "Informacja" with an "OK" button.
 */
import type { ReactNode } from 'react';
import { ActionVO } from '../ActionVO';

export class ShowAlertActionVO extends ActionVO {
  declare readonly type: 'ShowAlertActionVO';
  message: ReactNode = '';
  buttonOKHandler: (() => void) | null = null;
  header: ReactNode = 'Informacja';
  buttonOK = 'OK';
  html = false;
  style = 'info';
  className = '';
}
