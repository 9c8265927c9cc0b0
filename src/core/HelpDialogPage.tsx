import { ActionCommands } from '#actions/ActionCommands';
import { BaseService } from '#net/BaseService';
import { Markup } from '#ui/Markup';
import { BaseModalPage, type BaseModalPageProps } from './BaseModalPage';

interface HelpDialogPageProps {
  /** Markup. */
  content?: string | null;
  /** A file of the data directory with the content. */
  fileName?: string | null;
  /** A page to show instead of a content. */
  url?: string | null;
}

/** A help text or page over the whole window. */
export class HelpDialogPage extends BaseModalPage<HelpDialogPageProps, { content: string | null }> {
  override getInitialState() {
    return { content: this.props.content ?? null };
  }

  override init(props: HelpDialogPageProps & BaseModalPageProps): void {
    super.init(props);
    if (!props.fileName) return;
    const text = BaseService.loadLocal(`data/${props.fileName}`, 'text');
    text.then((content) => this.setState({ content }), ActionCommands.handleServiceFault);
  }

  override componentMounted(): void {
    this._leaveOnEscape();
  }

  override getClassName(): string {
    return super.getClassName() + (this.props.url ? ' dialog-iframe' : '');
  }

  override renderContent() {
    const { title, url } = this.props;
    if (url) return <iframe src={url} title={title ?? ''} />;
    return this.state.content && <Markup className="staticPage" html={this.state.content} />;
  }
}
