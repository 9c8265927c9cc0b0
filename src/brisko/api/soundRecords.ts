import { DBObject } from '#data/DBObject';
import { Dialogs } from '#ui/Dialogs';
import { MessageStyle } from '#ui/MessageStyle';
import { RecordTree } from '#util/RecordTree';

type Item = { id: string; '@type'?: string };

const PASSED_OVER =
  'Na Dysku jest uszkodzony element, którego nie można odczytać, więc został pominięty. Pozostałe dane są dostępne.';

let isTold = false;

/** What others have stored may be no record at all: it is passed over, and the user told so once. */
export function soundRecords(items: Item[]): Item[] {
  const sound = items.filter(isSound);
  if (sound.length < items.length && !isTold) {
    isTold = true;
    Dialogs.showNotify(PASSED_OVER, { style: MessageStyle.STYLE_WARNING });
  }
  return sound;
}

/** Whether lists can read it. What is of no known type they leave out themselves. */
function isSound(item: Item): boolean {
  const RecordClass = RecordTree.DATA_TYPES[item?.['@type'] ?? ''];
  if (!RecordClass) return true;
  try {
    const record = new RecordClass();
    record.deserialize(item);
    return record instanceof DBObject && typeof (record.title ?? '') === 'string' && Boolean(record.meta_header);
  } catch {
    return false;
  }
}
