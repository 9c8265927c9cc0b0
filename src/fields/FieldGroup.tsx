import type { CSSProperties, ReactElement, ReactNode } from 'react';
import { Icons } from '#settings/Icons';
import { Icon } from '#ui/Icon';
import { ViewComponent } from '#ui/ViewComponent';
import { BaseFormContext } from './BaseFormContext';

interface FieldGroupProps {
  label?: ReactNode;
  /** The member of the record that remembers whether the group is closed. */
  name?: string;
  /** The record; without one that of the form. */
  data?: any;
  /** Closed or open, where no member says it. */
  collapsed?: boolean;
  /** The header neither closes nor opens. */
  noCollapse?: boolean;
  noHeader?: boolean;
  /** A closed group keeps its content in the page, out of sight. */
  renderCollapsedChildren?: boolean;
  /** Only a block around the children, or a grid with them side by side. */
  simple?: boolean;
  row?: boolean;
  /** The widths in a row, equal ones if not given. */
  columns?: string[];
  space?: boolean;
  visible?: boolean;
  style?: CSSProperties | null;
  /** In place of the group's own classes. */
  customClassName?: string;
  customHeader?: ReactElement | null;
  customHeaderFunction?: (collapsed: boolean) => ReactNode;
  iconSize?: number;
  onClick?: (() => void) | null;
  onChange?: ((collapsed: boolean) => void) | null;
}

/** Fields that belong together: under a header that closes and opens them, in a row, or just in a block. */
export class FieldGroup extends ViewComponent<FieldGroupProps, { collapsed: boolean }> {
  static override contextType = BaseFormContext.CONTEXT;
  declare context: BaseFormContext;
  static defaultProps: Partial<FieldGroupProps> = { iconSize: 18 };

  override getInitialState() {
    return { collapsed: false };
  }

  get data(): any {
    return this.props.data ?? this.context.data;
  }

  /** New properties may come together with a new record of the form, which the framework would hand over only later. */
  override UNSAFE_componentWillReceiveProps(props: Readonly<FieldGroupProps>, context?: any): void {
    this.context = context;
    super.UNSAFE_componentWillReceiveProps(props);
  }

  override _updateProps({ collapsed, data = this.context.data, name }: Readonly<FieldGroupProps>): void {
    // Where nobody says it, the group stays as the user left it.
    const next = Boolean(name && data ? data[name] : (collapsed ?? this.state.collapsed));
    if (next !== this.state.collapsed) this.setState({ collapsed: next });
  }

  readonly collapseClick = (): void => {
    const { name, noCollapse, onChange, onClick } = this.props;
    if (noCollapse) return;
    const collapsed = !this.state.collapsed;
    if (name && this.data) this.data[name] = collapsed;
    this.setState({ collapsed });
    onClick?.();
    onChange?.(collapsed);
  };

  getCustomHeader(): ReactNode {
    const { customHeader, customHeaderFunction } = this.props;
    return customHeader ?? customHeaderFunction?.(this.state.collapsed);
  }

  override render() {
    const { children, className, columns, customClassName, noHeader, renderCollapsedChildren, row, simple, space, visible } =
      this.props;
    const { collapsed } = this.state;
    const kind = simple ? 'fields-FieldGroupSimple' : row ? 'fields-FieldGroupRow' : 'fields-FieldGroup';
    const own = [kind, className, space && 'groupMargin'].filter(Boolean).join(' ');
    const classes = customClassName || own;
    const style: CSSProperties = { ...this.props.style, ...(visible === false && { display: 'none' }) };
    if (simple || row) {
      const tracks = row && columns ? { '--columns': columns.join(' ') } : null;
      return (
        <div className={classes} style={{ ...tracks, ...style }}>
          {children}
        </div>
      );
    }
    return (
      <div className={`${classes} ${collapsed ? 'groupCollapsed' : 'groupExpanded'}`} style={style}>
        {!noHeader && this._renderHeader()}
        {(!collapsed || renderCollapsedChildren) && (
          <div className="groupContent" hidden={collapsed}>
            {children}
          </div>
        )}
      </div>
    );
  }

  private _renderHeader(): ReactNode {
    const { iconSize, label, noCollapse } = this.props;
    const { collapsed } = this.state;
    const custom = this.getCustomHeader();
    return (
      <div className="header">
        {noCollapse ? (
          <div className="headerLine">
            <div className="label">{label}</div>
          </div>
        ) : (
          <button type="button" className="headerLine" aria-expanded={!collapsed} onClick={this.collapseClick}>
            <span className="label">
              {label}
              <Icon icon={collapsed ? Icons.CHEVRON_DOWN : Icons.CHEVRON_UP} size={iconSize} />
            </span>
          </button>
        )}
        {custom && <div className="customHeader">{custom}</div>}
      </div>
    );
  }
}

/** Opens the closed groups around an element, as the person would. */
export function openGroupsAround(element: Element | null | undefined): void {
  for (let group = element?.closest('.groupCollapsed'); group; group = group.parentElement?.closest('.groupCollapsed')) {
    group.querySelector<HTMLElement>('.headerLine')?.click();
  }
}
