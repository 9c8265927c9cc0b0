import { BasePage } from '#core/BasePage';
import { LogUtil } from '#log/LogUtil';
import { Markup } from '#ui/Markup';

/** What the run has written to its log so far. */
export class LogsPage extends BasePage {
  override renderContent() {
    return <Markup className="appLogs" html={LogUtil.renderLogs()} />;
  }
}
