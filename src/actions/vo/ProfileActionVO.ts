import { ActionVO } from '../ActionVO';
import type { DBProfile } from './records';

/** A command on a taxpayer profile; its type tells which. */
export class ProfileActionVO extends ActionVO {
  constructor(
    type: string,
    public data: DBProfile | null = null,
    /** Called with the profile after each change of its shares. */
    public callback: ((profile: DBProfile) => void) | null = null,
  ) {
    super(type);
  }
}
