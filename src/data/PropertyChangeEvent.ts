import { BaseEvent } from '#event/BaseEvent';

/** A member is about to take a new value; `preventDefault` drops the change. */
export class PropertyChangeEvent extends BaseEvent {
  static readonly PROPERTY_CHANGE = 'propertyChange';

  readonly property: string;
  readonly oldValue: any;
  readonly newValue: any;

  constructor(target: any, property: string, oldValue?: any, newValue?: any) {
    super(PropertyChangeEvent.PROPERTY_CHANGE, target);
    this.property = property;
    this.oldValue = oldValue;
    this.newValue = newValue;
  }
}
