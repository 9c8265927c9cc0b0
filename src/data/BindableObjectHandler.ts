import { EventDispatcher } from '#event/EventDispatcher';
import { SimpleEvent } from '#event/SimpleEvent';
import { ClassUtil } from '#util/ClassUtil';
import { UIDUtil } from '#util/UIDUtil';

interface Binding {
  /** The dispatcher listened to. */
  item: EventDispatcher;
  /** The object whose events count. */
  target: object;
  type: string;
  property: string;
}

/** Listens to the records that a screen shows and passes on the changes that it asked for. */
export class BindableObjectHandler {
  _changeHandler: ((event: SimpleEvent) => void) | null;
  _bindedItems?: Binding[];
  private _id?: string;

  constructor(changeHandler: (event: SimpleEvent) => void) {
    this._changeHandler = changeHandler;
  }

  /** Made for the first warning: every field of a form has a handler. */
  get _uid(): string {
    return (this._id ??= UIDUtil.createUID());
  }

  get name(): string {
    return `${ClassUtil.getClassName(this)} ${this._uid}`;
  }

  /** Starts listening for changes of one property of an item, or of all ("*"). */
  bindTo(
    item: EventDispatcher | null | undefined,
    type: string = SimpleEvent.CHANGE,
    property = '*',
    target: object | null = null,
  ): void {
    if (!item) {
      console.warn(this.name, 'bindTo', 'Invalid dataItem');
      return;
    }
    if (!(item instanceof EventDispatcher)) {
      console.warn(this.name, 'bindTo', 'dataItem is not an EventDispatcher', item);
      return;
    }
    const binding: Binding = { item, target: target || item, type, property: property || '*' };
    this._bindedItems ??= [];
    if (this._bindedItems.some((held) => isSame(held, binding))) return;
    this._bindedItems.push(binding);
    item.addEventListener(type, this._onDataChange, null, binding.property);
  }

  /** An arrow function, so that the same listener can be removed again. */
  _onDataChange = (event: SimpleEvent): void => {
    if (!event.target) return;
    const matching = (this._bindedItems ?? []).filter(
      ({ target, type, property }) =>
        target === event.target && type === event.type && (property === '*' || property === event.payload),
    );
    for (const _ of matching) this._handleDataChange(event);
  };

  _handleDataChange(event: SimpleEvent): void {
    this._changeHandler?.(event);
  }

  /** Stops listening to everything. */
  clearBindings(): void {
    for (const { item, property, type } of this._bindedItems ?? []) {
      item.removeEventListener(type, this._onDataChange, property);
    }
    this._bindedItems = undefined;
  }

  dispose(): void {
    this.clearBindings();
    this._changeHandler = null;
  }
}

function isSame(a: Binding, b: Binding): boolean {
  return a.target === b.target && a.type === b.type && a.property === b.property;
}
