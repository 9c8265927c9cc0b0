/*
 * Pairs an icon's id with its React component; both are optional, so either can be undefined.
 */
import type { ComponentType } from 'react';
import { ActionVO } from '../ActionVO';

export class RegisterIconActionVO extends ActionVO {
  declare readonly type: 'RegisterIconActionVO';
  iconId?: string;
  iconComponent?: ComponentType<any>;
}
