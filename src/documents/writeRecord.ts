import type { DBForm } from '#model/DBForm';
import { Config } from '#settings/Config';
import { JSONUtil } from '#util/JSONUtil';

/** What differs from one automatic test to the next. */
const CHANGING = ['archived', 'deleted', 'metadata', 'profile_id', 'table', 'version'];

/** The record of a document as JSON text; one that cannot be written tells why. */
export function writeRecord(form: DBForm): string {
  try {
    if (Config.IS_TESTING) {
      form._serializeJSONOmit.push(...CHANGING);
      form._serializeEmptyValues = true;
    }
    return JSONUtil.stringifySorted(form.serialize());
  } catch (error) {
    const message = `FormDownloadJSONAction.downloadJSON - invalid json: ${error}`;
    console.error(message);
    return message;
  }
}
