import { BaseEvent } from './BaseEvent';

/** A member is about to get another value; `preventDefault` keeps the old one. */
export class PropertyChangeEvent extends BaseEvent {
  static readonly PROPERTY_CHANGE = 'propertyChange';

  constructor(
    target: any,
    readonly property: string,
    readonly oldValue: any = undefined,
    readonly newValue: any = undefined,
  ) {
    super(PropertyChangeEvent.PROPERTY_CHANGE, target);
  }
}
