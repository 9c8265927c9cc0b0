import type { ReactNode } from 'react';
import { ActionVO } from '../ActionVO';

export class ShowNotifyActionVO extends ActionVO {
  declare readonly type: 'ShowNotifyActionVO';
  message = '';
  style = 'message';
  /** Milliseconds. */
  time = 10000;
  allowCancel = true;
  className = '';
  customContent: ReactNode = null;
}
