import { Component, type ComponentType, type CSSProperties, type ReactNode } from 'react';
import { ClassFactory } from '#actions/ClassFactory';
import { UIVirtualList } from './UIVirtualList';

interface UIListProps {
  dataProvider?: any[] | null;
  /** Draws the rows, each with its item as `data`: a component, or one with fixed properties. */
  itemRenderer?: ComponentType<any> | ClassFactory;
  /** Draws the rows in place of `itemRenderer`. */
  itemRendererFunction?: (item: any, properties: { style: CSSProperties }, index: number) => ReactNode;
  rowHeight?: number;
  /** What the items were found by. */
  search?: string;
  /** Milliseconds until the list is shown, so that the page around it comes first. */
  renderDelay?: number;
}

/** A long list of equally high rows, each drawn by one component. */
export class UIList extends Component<UIListProps, { ready: boolean }> {
  override state = { ready: !this.props.renderDelay };
  private _timer?: ReturnType<typeof setTimeout>;

  override componentDidMount(): void {
    const { renderDelay } = this.props;
    if (renderDelay) this._timer = setTimeout(() => this.setState({ ready: true }), renderDelay);
  }

  override componentWillUnmount(): void {
    clearTimeout(this._timer);
  }

  override render() {
    const { dataProvider, itemRendererFunction, rowHeight, search } = this.props;
    if (!this.state.ready || !dataProvider?.length) return null;
    return (
      <UIVirtualList
        className="UIList"
        dataProvider={dataProvider}
        rowHeight={rowHeight}
        search={search}
        itemRendererFunction={itemRendererFunction ?? this._renderRow}
      />
    );
  }

  private readonly _renderRow = (item: any, properties: { style: CSSProperties }): ReactNode => {
    const { itemRenderer } = this.props;
    const factory = itemRenderer instanceof ClassFactory ? itemRenderer : new ClassFactory(itemRenderer);
    return factory.getViewInstance(item, properties);
  };
}
