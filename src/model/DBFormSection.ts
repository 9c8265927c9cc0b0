import { parseBoolean } from '#util/conversions';
import { StringUtil } from '#util/StringUtil';
import { DBFormPage } from './DBFormPage';

/** One step of a form's wizard with its fields. */
export class DBFormSection extends DBFormPage {
  /** Null until the definition or its reader decides. */
  collapsed: boolean | null = null;
  label = '';
  url = '';
  /** A formula that runs once when the wizard opens, and what it was converted into. */
  init_fun: string | null = null;
  valid_init_fun: string | null = null;
  initialized = false;

  /** The section's part of the route. */
  getURL(): string {
    return this.url || StringUtil.getSafeFileName(this.label, true, true).toLowerCase();
  }

  protected override readAttributes(): void {
    const collapsed: unknown = this.collapsed;
    this.collapsed = collapsed ? parseBoolean(collapsed) : null;
  }
}
