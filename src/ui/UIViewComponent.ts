import { Component, type ReactNode } from 'react';
import { ClassUtil } from '#util/ClassUtil';
import { UIComponentUtil } from './UIComponentUtil';

/** Properties that every component of the kit takes. */
export interface UIViewComponentProps {
  className?: string | null;
  /** Draw again only when properties or state differ in value. */
  pure?: boolean;
  testId?: string;
  children?: ReactNode;
}

/** Base of the kit's components: naming, guarded state changes, the step that releases what was registered. */
export class UIViewComponent<P = object, S = object> extends Component<P & UIViewComponentProps, S> {
  protected _displayName?: string;
  protected readonly _className: string = ClassUtil.getClassName(this)!;
  private readonly _uid = String(Math.random()).slice(2, 8);
  private _mounted = false;

  constructor(props: P & UIViewComponentProps) {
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

  get displayName(): string {
    return `${this._displayName || this._className} ${this._uid}`;
  }

  get uid(): string {
    return this._uid;
  }

  get mounted(): boolean {
    return this._mounted;
  }

  /** While the component is not in the document, a change is merged without drawing. */
  override setState<K extends keyof S>(
    state:
      | ((prevState: Readonly<S>, props: Readonly<P & UIViewComponentProps>) => Pick<S, K> | S | null)
      | (Pick<S, K> | S | null),
    callback?: () => void,
  ): void {
    if (this._mounted) {
      super.setState(state, callback);
      return;
    }
    console.warn(this.displayName, this.uid, 'setState', 'component not initialized');
    UIComponentUtil.mergeState(this, state);
  }

  /** The component's style classes. */
  getClassName(name?: string | null, prefix?: string | null): string {
    return UIComponentUtil.getClassName(this._className, this.props.className, name, prefix);
  }

  /** Releases what the component has registered; may run more than once. */
  dispose(): void {}

  override componentDidMount(): void {
    this._mounted = true;
  }

  override componentWillUnmount(): void {
    this._mounted = false;
    this.dispose();
  }

  override shouldComponentUpdate(props: Readonly<P & UIViewComponentProps>, state: Readonly<S>, _context?: unknown): boolean {
    return (
      !this.props.pure ||
      UIComponentUtil.checkShouldUpdate(this.displayName, this.props, props, this.state as object | null, state as object | null)
    );
  }
}
