import { Component, type ReactNode } from 'react';
import { BindableObjectHandler } from '#data/BindableObjectHandler';
import type { EventDispatcher } from '#event/EventDispatcher';
import type { SimpleEvent } from '#event/SimpleEvent';
import { ClassUtil } from '#util/ClassUtil';
import { UIDUtil } from '#util/UIDUtil';
import { UIComponentUtil } from './UIComponentUtil';

/** Properties that every view component takes. */
export interface ViewComponentProps {
  className?: string | null;
  /** Draw again only when properties or state differ in value. */
  pure?: boolean;
  testId?: string;
  children?: ReactNode;
}

/**
 * Base of the application's own screen components: takes each set of properties through `_updateProps`, draws again when
 * a bound record changes, releases its bindings when it goes.
 *
 * The first state comes from `getInitialState`, which runs inside the constructor, before the fields of a subclass have
 * their values. A subclass that defines `getDerivedStateFromProps` or `getSnapshotBeforeUpdate` would switch the steps
 * below off.
 */
export class ViewComponent<P = object, S = object> extends Component<P & ViewComponentProps, S> {
  initialized = false;
  disposed = false;
  /** Replaces the class name in `name`, for a subclass that sets it. */
  displayName?: string;
  protected _bindingHandler: BindableObjectHandler | null = null;
  private _name?: string;
  private _uid?: string;

  constructor(props: P & ViewComponentProps) {
    super(props);
    this.state = this.getInitialState();
  }

  /** The state to begin with. */
  getInitialState(): S {
    return {} as S;
  }

  get testId(): string {
    return this.props.testId ?? this._className;
  }

  /** Tags the component's log lines. */
  get uid(): string {
    return (this._uid ??= UIDUtil.createUIDSimple());
  }

  get name(): string {
    return this.displayName || this._className;
  }

  getDisplayName(): string {
    return this.name;
  }

  /** Before the first drawing a change is merged in place, after the component has gone it is refused. */
  override setState<K extends keyof S>(
    state: ((prevState: Readonly<S>, props: Readonly<P & ViewComponentProps>) => Pick<S, K> | S | null) | (Pick<S, K> | S | null),
    callback?: () => void,
  ): void {
    if (this.disposed) {
      console.warn(this.name, this.uid, 'setState', 'component not mounted');
    } else if (this.initialized) {
      super.setState(state, callback);
    } else {
      UIComponentUtil.mergeState(this, state);
    }
  }

  /** Draws again whenever the record announces a change of the property. */
  bindTo(item: EventDispatcher | null | undefined, type = 'change', property = '*', target: object | null = null): void {
    this._bindingHandler ??= new BindableObjectHandler((event: SimpleEvent) => this.handleDataChange(event));
    this._bindingHandler.bindTo(item, type, property, target);
  }

  /** Drops all bindings; new ones may follow. */
  _clearBindings(): void {
    this._bindingHandler?.clearBindings();
  }

  /** A bound record has changed. */
  handleDataChange(_event?: SimpleEvent): void {
    if (!this.disposed) this.forceUpdate();
  }

  /** Receives the first and every later set of properties, before the component draws with them. */
  _updateProps(_props: Readonly<P & ViewComponentProps>): void {}

  /** First set-up, before the first drawing. */
  init(props: Readonly<P & ViewComponentProps>): void {
    this._updateProps(props);
  }

  /** The component's elements are in the document. */
  componentMounted(): void {}

  /** Releases what the component has registered; may run more than once. */
  dispose(): void {
    this._bindingHandler?.dispose();
    this._bindingHandler = null;
  }

  /** The component's style classes. */
  getClassName(name?: string | null, prefix?: string | null): string {
    return UIComponentUtil.getClassName(this._className, this.props.className, name, prefix);
  }

  override UNSAFE_componentWillMount(): void {
    this.initialized = true;
    this._guard('componentWillMount', () => this.init(this.props));
  }

  override UNSAFE_componentWillReceiveProps(props: Readonly<P & ViewComponentProps>): void {
    if (!this.disposed) this._guard('componentWillReceiveProps', () => this._updateProps(props));
  }

  override componentDidMount(): void {
    this.componentMounted();
  }

  override shouldComponentUpdate(props: Readonly<P & ViewComponentProps>, state: Readonly<S>, _context?: unknown): boolean {
    return (
      !this.props.pure ||
      UIComponentUtil.checkShouldUpdate(this.name, this.props, props, this.state as object | null, state as object | null)
    );
  }

  override componentWillUnmount(): void {
    this.dispose();
    this.disposed = true;
  }

  private get _className(): string {
    return (this._name ??= ClassUtil.getClassName(this)!);
  }

  /** A fault in one step of a component must not take the screen down. */
  private _guard(step: string, action: () => void): void {
    try {
      action();
    } catch (error) {
      console.error(this.name, this.uid, step, error);
    }
  }
}
