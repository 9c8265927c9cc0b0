import { cloneElement, createElement, type ReactNode } from 'react';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { FaultVO } from '#lib/FaultVO';
import { AppRouter, type PageEntry } from '#routing/AppRouter';
import { T } from '#texts/T';
import { Button } from '#ui/Button';
import { ErrorBoundary } from '#ui/ErrorBoundary';
import { InlineNotifyItem } from '#ui/InlineNotifyItem';
import { UIComponent, type UIComponentState } from '#ui/UIComponent';
import { reload } from './reload';

interface NavigatorState {
  /** The page on show. */
  route: PageEntry | null;
  /** Another page is being fetched; the one on show stays until it has come. */
  loading: boolean;
  /** The page on show could not be fetched, for this reason, or not be drawn. */
  failed: FaultVO | boolean;
}

/** Shows the page of the current route, each visit with an instance of its own. */
export class Navigator extends UIComponent<object, NavigatorState> {
  /** The page that the user has asked for last. */
  private _wanted: PageEntry | null = null;

  override getInitialState(): NavigatorState & UIComponentState {
    return { ...super.getInitialState(), route: null, loading: false, failed: false };
  }

  override componentDidMount(): void {
    super.componentDidMount();
    AppDispatcher.addEventListener(AppEvent.APP_PAGE_CHANGE, ({ payload }: AppEvent) => this._open(payload), this);
    // A menu that makes room takes the focus with it, a moment later.
    AppDispatcher.addEventListener(AppEvent.APP_MENU_HIDE, () => setTimeout(this._takeFocus, 50), this);
    if (AppRouter.currentPage) this._open(AppRouter.currentPage);
  }

  override componentDidUpdate(_props: object, previous: NavigatorState): void {
    if (previous.route && previous.route !== this.state.route) this._takeFocus();
  }

  /** What had the focus is gone: the keyboard goes on in the page, behind a menu that this brings. */
  private readonly _takeFocus = (): void => {
    if (document.activeElement !== document.body) return;
    const find = (place: string) => this.element?.querySelector<HTMLElement>(place);
    (find('.center-content') ?? find('.page-content'))?.focus({ preventScroll: true });
  };

  override dispose(): void {
    super.dispose();
    AppDispatcher.removeObjectListeners(this);
  }

  override render() {
    const { failed, loading, route } = this.state;
    return (
      <main {...this._getValidProps()} aria-busy={loading}>
        {failed ? this._renderFailure() : route && this._renderPage(route)}
      </main>
    );
  }

  private async _open(route: PageEntry): Promise<void> {
    if (route.component || route.comp) {
      this._wanted = route;
      this.setState({ route, loading: false, failed: false });
    } else if (route.load) {
      this._wanted = route;
      this.setState({ loading: true });
      const opened = await route.load().then(
        (comp) => ({ route: { ...route, comp }, failed: false }),
        (failed: FaultVO) => ({ route, failed }),
      );
      if (this.mounted && this._wanted === route) this.setState({ ...opened, loading: false });
    } else if (route.operation) {
      new route.operation().execute();
    }
  }

  /** Where another try can only be made by a new page, whoever asks for one gets that. */
  private readonly _tryAgain = async (): Promise<void> => {
    const route = AppRouter.currentPage!;
    const fault = await route.load?.().then(
      () => null,
      (reason: FaultVO) => reason,
    );
    if (fault?.status === FaultVO.STATUS_GONE) reload();
    else this._open(route);
  };

  private _renderPage(route: PageEntry): ReactNode {
    const { comp, component, params = {}, uid, url } = route;
    const props = { ...route.props, currentPage: route, uid, params };
    return (
      <ErrorBoundary key={uid} errorLocation={`page ${url}`} onError={() => this.setState({ failed: true })}>
        {component ? cloneElement(component, props) : createElement(comp!, props)}
      </ErrorBoundary>
    );
  }

  private _renderFailure(): ReactNode {
    const { failed } = this.state;
    const { message = '', status = 0 } = failed instanceof FaultVO ? failed : {};
    const needsNewPage = status === FaultVO.STATUS_GONE;
    return (
      <div className="page-failure">
        <InlineNotifyItem type={InlineNotifyItem.TYPE_ERROR} content={`Nie udało się otworzyć tej strony. ${message}`} />
        <Button onClick={needsNewPage ? reload : this._tryAgain}>{needsNewPage ? T.reload : T.tryAgain}</Button>
      </div>
    );
  }
}
