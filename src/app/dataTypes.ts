import { DBAttachment } from '#data/DBAttachment';
import { DBDocument } from '#data/DBDocument';
import { DBItemShare } from '#data/DBItemShare';
import { DBOrganization } from '#data/DBOrganization';
import { DBPersonCompany } from '#data/DBPersonCompany';
import { DBProfile } from '#data/DBProfile';
import { DBUser } from '#data/DBUser';
import { DBUserInvitation } from '#data/DBUserInvitation';
import { headerTypes } from '#data/headerTypes';
import { LogItem } from '#data/LogItem';
import { MetaHeader } from '#data/MetaHeader';
import { SimpleCollection } from '#data/SimpleCollection';
import { fetchActions } from '#documents/fetchActions';
import { late } from '#lib/late';
import { fetchRows } from '#lists/lateRows';
import { DBForm } from '#model/DBForm';
import { type RecordClass, RecordTree } from '#util/RecordTree';

/** The records that lists and profiles read, by the names under which they are written. */
const baseTypes = {
  Array,
  Object,
  'mx.collections.ArrayCollection': SimpleCollection,
  'com.kavel.data.LogItem': LogItem,
  'com.kavel.data.MetaHeader': MetaHeader,
  'com.kavel.data.DBProfile': DBProfile,
  'com.kavel.data.DBPersonCompany': DBPersonCompany,
  'com.kavel.data.DBUser': DBUser,
  'com.kavel.data.DBOrganization': DBOrganization,
  'com.kavel.data.DBAttachment': DBAttachment,
  'com.kavel.data.DBDocument': DBDocument,
  'com.kavel.drive.model.DBItemShare': DBItemShare,
  'com.kavel.drive.model.DBUserInvitation': DBUserInvitation,
  [DBForm.TYPE]: DBForm,
  ...headerTypes,
} as unknown as Record<string, RecordClass>;

/** Makes records known before the first one is read: one that is not would come back as a plain map. */
export function registerDataTypes(): void {
  Object.assign(RecordTree.DATA_TYPES, baseTypes);
}

const fetchTypes = late(() => import('./documentTypes'));
let hasDocumentTypes = false;

/** Fetches what documents hold, with the first that is opened. */
export function fetchDocumentTypes(): Promise<void> | null {
  if (hasDocumentTypes) return null;
  // Saving, the list afterwards, and what it offers for a document are to work as well once the connection is gone.
  Promise.all([fetchActions(), fetchRows()]).catch(() => {});
  return fetchTypes().then(({ registerDocumentTypes }) => {
    registerDocumentTypes();
    hasDocumentTypes = true;
  });
}
