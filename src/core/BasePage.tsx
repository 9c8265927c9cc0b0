import { cloneElement, type ReactElement, type ReactNode } from 'react';
import type { PageEntry } from '#routing/AppRouter';
import { PopupManager } from '#ui/PopupManager';
import { Toolbar } from '#ui/Toolbar';
import { UIBackButton } from '#ui/UIBackButton';
import { UIContext } from '#ui/UIContext';
import { ViewComponent } from '#ui/ViewComponent';
import { BasePageSimpleToolbar } from './BasePageSimpleToolbar';
import { FlexLabel } from './FlexLabel';
import { Page } from './Page';

export interface BasePageProps {
  /** Stands in for the application's usual toolbar. */
  toolbar?: ReactElement<any> | null;
  /** A step of its own above another page, with a way back. */
  modal?: boolean;
  /** Title of a modal page. */
  title?: string | null;
  onClose?: ((commit: boolean, data?: any, extra?: any) => void) | null;
  /** Given by the navigator. */
  currentPage?: PageEntry | null;
  params?: Record<string, any>;
  /** Given by the navigator, to a popup by the popup manager. */
  uid?: string;
  isPopup?: boolean;
}

export interface BasePageState {
  /** These win over title and icon of the route. */
  title: string | null;
  icon: string | null;
  infoMessage: string;
  warningMessage: string;
}

/** Base of the pages that have a route, and of pages opened as a modal step. Subclasses draw the content. */
export class BasePage<P = object, S = object> extends ViewComponent<P & BasePageProps, S & BasePageState> {
  static override contextType = UIContext.CONTEXT;
  declare context: UIContext;

  /** The title of a modal page, kept as it was when it was first drawn. */
  title?: string;
  closed = false;

  override getInitialState(): S & BasePageState {
    return { title: null, icon: null, infoMessage: '', warningMessage: '' } as S & BasePageState;
  }

  /** A text turns the toolbar into a warning; subclasses show the text. */
  set warningMessage(warningMessage: string) {
    this.setState({ warningMessage } as any);
  }

  /** A text for subclasses to show. */
  set infoMessage(infoMessage: string) {
    this.setState({ infoMessage } as any);
  }

  /** Gives the page another title, which shows when it is drawn next. */
  setTitle(title: string): void {
    (this.state as BasePageState).title = title;
  }

  renderContent(): ReactNode {
    return null;
  }

  /** What stays in sight below the content. */
  renderFixed(): ReactNode {
    return null;
  }

  renderToolbar(): ReactNode {
    const { currentPage, modal, toolbar } = this.props;
    if (modal) return this.renderModalToolbar();
    const { icon, title, warningMessage } = this.state;
    return cloneElement<any>(toolbar ?? this.context.defaultToolbar ?? <BasePageSimpleToolbar />, {
      title: title || currentPage?.label,
      icon: icon || currentPage?.icon,
      className: warningMessage ? 'warning-toolbar' : 'default-toolbar',
    });
  }

  renderModalToolbar(): ReactNode {
    this.title ??= this.props.title || '?';
    return (
      <Toolbar>
        <UIBackButton onClick={this._close} />
        <FlexLabel value={this.title} />
      </Toolbar>
    );
  }

  getPageClassName(): string {
    return this.getClassName('BasePage');
  }

  renderAsModal(): ReactNode {
    return this._renderPage(this.getClassName('BaseModalPage'));
  }

  override render(): ReactNode {
    return this.props.modal ? this.renderAsModal() : this._renderPage(this.getPageClassName());
  }

  /** Tells the owner and leads one step back; a second call does nothing. */
  close(commit = false, data: any = null, extra: any = null): void {
    if (this.closed || this.disposed) return;
    this.closed = true;
    const { isPopup, onClose, uid } = this.props;
    onClose?.(commit, data, extra);
    PopupManager.clearLastPopup(isPopup ? uid : undefined);
  }

  /** The back button. */
  readonly _close = (): void => {
    this.close();
  };

  /** The browser's Back does as that button. */
  cancel(): void {
    this._close();
  }

  private _renderPage(className: string): ReactNode {
    const label = this.state.title || this.props.currentPage?.label;
    return (
      <Page {...{ className, label }} renderToolbar={() => this.renderToolbar()} renderFixed={() => this.renderFixed()}>
        {this.renderContent()}
      </Page>
    );
  }
}
