/*
 * Draws the icon, title and actions of a page, with a navigation button that follows the UI store.
 * The first value is read in the constructor, later ones come through a subscription held from
 * mounting until disposal.
 */
import type { ReactNode } from 'react';
import { AppStore } from '#actions/AppStore';
import { StoreNames } from '#settings/StoreNames';
import { Toolbar } from '#ui/Toolbar';
import type { UIStore } from '#ui/UIStore';
import { ViewComponent, type ViewComponentProps } from '#ui/ViewComponent';
import { FlexLabel } from './FlexLabel';
import { ToolbarHeader, type ToolbarHeaderProps } from './ToolbarHeader';

interface BasePageSimpleToolbarProps extends ToolbarHeaderProps {
  title?: string | null;
  /** The right side, in place of the children. */
  renderActions?: ReactNode;
}

/** The toolbar of a page that has none of its own. */
export class BasePageSimpleToolbar extends ViewComponent<BasePageSimpleToolbarProps, { showNavButton: boolean }> {
  static defaultProps: Partial<ViewComponentProps> = { pure: true };

  readonly store: UIStore | undefined = AppStore.instance.getStore(StoreNames.UI_STORE);

  constructor(props: BasePageSimpleToolbarProps & ViewComponentProps) {
    super(props);
    // Without a UI store there is nothing to ask, and the button is shown.
    this.setState({ showNavButton: this.store?.showMenuButton() ?? true });
  }

  override componentMounted(): void {
    this.store?.subscribe(this, () => this.setState({ showNavButton: this.store!.showMenuButton() }));
  }

  override dispose(): void {
    super.dispose();
    // The subscription was made under `this`, so the same key ends it; otherwise the store would
    // keep calling a page that is gone.
    this.store?.unsubscribe(this);
  }

  override render() {
    // Null or undefined `renderActions` gives way to the children, but `false` counts as given and
    // leaves the right side empty.
    const { children, icon, renderActions, renderIcon, title } = this.props;
    return (
      <Toolbar className={this.getClassName('BasePageToolbar')}>
        <ToolbarHeader {...{ icon, renderIcon }} showNavButton={this.state.showNavButton}>
          <FlexLabel value={title} />
        </ToolbarHeader>
        {renderActions ?? children}
      </Toolbar>
    );
  }
}
