import type { FluxStore } from '#actions/FluxStore';
import { Dialog } from '#ui/Dialog';
import { FluxDebugViewer } from './FluxDebugViewer';

export class FluxDebugViewerDialog extends Dialog<{ store: FluxStore }> {
  static override defaultProps = { ...Dialog.defaultProps, title: 'App', hasFooter: false };

  override renderContent() {
    return <FluxDebugViewer store={this.props.store} />;
  }
}
