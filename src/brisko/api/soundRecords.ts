import type { DBItemShare } from '#data/DBItemShare';
import { DBObject } from '#data/DBObject';
import { DBProfile } from '#data/DBProfile';
import { UserManager } from '#data/UserManager';
import { Dialogs } from '#ui/Dialogs';
import { MessageStyle } from '#ui/MessageStyle';
import { format } from '#util/format';
import { RecordTree } from '#util/RecordTree';

type Item = { id: string; '@type'?: string; shares?: Partial<DBItemShare>[] };

const PASSED_OVER =
  'Na Dysku jest uszkodzony element, którego nie można odczytać, więc został pominięty. Pozostałe dane są dostępne.';
const OFFER =
  'Profil, który udostępnia Ci ${p0}, jest uszkodzony i został pominięty. Czy chcesz zrezygnować z dostępu do niego? Twoje dane są bezpieczne.';

/** Those of which the user has heard since the page was opened. */
const told = new Set<string>();

/** What others have stored may be no record at all: it is passed over, and the user told; `giveBack` ends his access to it. */
export function soundRecords(items: Item[], giveBack: (shareId: string) => Promise<unknown>): Item[] {
  return items.filter((item) => {
    if (isSound(item)) return true;
    if (!told.has(item?.id)) void tell(item, giveBack);
    told.add(item?.id);
    return false;
  });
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

async function tell({ '@type': type, shares }: Item, giveBack: (shareId: string) => Promise<unknown>): Promise<void> {
  console.warn('soundRecords', 'passed over', type);
  const list = Array.isArray(shares) ? shares : [];
  const own = list.find((share) => share.type !== 'owner' && share.user_mail === UserManager.i?.user?.email);
  const owner = list.find((share) => share.type === 'owner')?.user_mail;
  if (type !== DBProfile.TYPE || !own?.id) {
    Dialogs.showNotify(PASSED_OVER, { style: MessageStyle.STYLE_WARNING });
    return;
  }
  const options = { ok: 'Zrezygnuj z dostępu', no: 'Nie teraz', style: MessageStyle.STYLE_WARNING };
  // Who gives it up has been told of a failure.
  if (await Dialogs.confirm(format(OFFER, owner), options)) await giveBack(own.id).catch(() => {});
}
