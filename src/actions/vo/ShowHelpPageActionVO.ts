import { ActionsTypes } from '../ActionsTypes';
import { ActionVO } from '../ActionVO';

export class ShowHelpPageActionVO extends ActionVO {
  declare readonly type: typeof ActionsTypes.APP_SHOW_HELP_PAGE;

  constructor(
    public title: string,
    /** Markup. */
    public content: string | null = null,
    /** A file of the data directory. */
    public fileName: string | null = null,
    public url: string | null = null,
  ) {
    super(ActionsTypes.APP_SHOW_HELP_PAGE);
  }
}
