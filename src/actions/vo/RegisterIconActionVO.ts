import type { ComponentType } from 'react';
import { ActionVO } from '../ActionVO';

export class RegisterIconActionVO extends ActionVO {
  iconId?: string;
  iconComponent?: ComponentType<any>;
}
