import type { ReactNode } from 'react';
import { Icons } from '#settings/Icons';
import { SettingsModel } from '#settings/SettingsModel';
import { Icon } from '#ui/Icon';
import { ViewComponent } from '#ui/ViewComponent';

interface BaseItemPanelBoxProps {
  title?: string;
  icon?: string;
  /** Shown behind the title while the content is hidden. */
  numItems?: number;
  /** The setting that remembers whether boxes of this kind are closed. */
  settingsProp?: string;
  children?: ReactNode;
}

/** A part of an item's panel that can be closed. */
export class BaseItemPanelBox extends ViewComponent<BaseItemPanelBoxProps, { collapsed: boolean }> {
  static defaultProps: Partial<BaseItemPanelBoxProps> = { title: 'Informacje', icon: Icons.NOTIFY_INFO, numItems: 0 };

  override getInitialState() {
    return { collapsed: false };
  }

  override _updateProps({ settingsProp }: BaseItemPanelBoxProps): void {
    if (settingsProp) this.setState({ collapsed: SettingsModel.getProperty(settingsProp) === true });
  }

  override render() {
    const { children, icon, numItems, title } = this.props;
    const { collapsed } = this.state;
    return (
      <div className={this.getClassName()}>
        <button type="button" className="box-header" aria-expanded={!collapsed} onClick={this._toggle}>
          <Icon className="titleIcon" icon={icon} size={16} />
          {title}
          {collapsed && numItems! > 0 && ` (${numItems})`}
          <Icon className="collapseIcon" icon={collapsed ? Icons.CHEVRON_RIGHT : Icons.CHEVRON_DOWN} size={14} />
        </button>
        {!collapsed && <div className="box-content">{children}</div>}
      </div>
    );
  }

  private readonly _toggle = (): void => {
    const collapsed = !this.state.collapsed;
    const { settingsProp } = this.props;
    if (settingsProp) SettingsModel.setProperty(settingsProp, collapsed);
    this.setState({ collapsed });
  };
}
