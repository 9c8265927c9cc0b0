import { ActionCommands } from '#actions/ActionCommands';
import { ActionsTypes } from '#actions/ActionsTypes';
import type { DBAttachment } from '#data/DBAttachment';
import type { DBDocument } from '#data/DBDocument';
import type { DBObject } from '#data/DBObject';
import { fetchPart } from '#lib/late';
import { Stats } from '#log/Stats';
import type { DBForm } from '#model/DBForm';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { PopupManager } from '#ui/PopupManager';
import { DriveApi } from '../api/DriveApi';
import { DriveStatEvents } from './DriveStatEvents';
import { ItemShareDialog } from './ItemShareDialog';

export { moveItem } from '../moving/moveItem';

export const addAttachment = DriveApi.attachmentsAdd;

/** Lets the user say who else has access to a profile or a document. */
export function shareItem(record: DBObject, afterShareCallback?: (record: DBObject) => void): void {
  PopupManager.instance!.addOverlay(
    <ItemShareDialog record={record} afterShareCallback={afterShareCallback} />,
    null,
    'udostepnij',
  );
}

export async function previewDocument(item: DBObject): Promise<void> {
  Stats.trackEvent(DriveStatEvents.DOCUMENT_PREVIEW, { id: item.id });
  await DriveApi.itemsFilePreview(item);
}

export async function downloadDocument(item: DBObject): Promise<void> {
  Stats.trackEvent(DriveStatEvents.DOCUMENT_DOWNLOAD, { id: item.id });
  const file = await DriveApi.itemsFileDownload(item);
  await ActionCommands.downloadFile(file, item.title ?? '', (item as DBDocument).mimetype);
}

export async function offerProfileOf(document: DBObject, nip: string): Promise<void> {
  const { DriveSwitchFormProfileOperation } = await fetchPart(() => import('../profiles/DriveSwitchFormProfileOperation'));
  await new DriveSwitchFormProfileOperation(document as DBForm, nip).asyncExecute();
}

/** What can be done with the files that are attached to an item. */
export const attachmentCommands: Record<string, (attachment: DBAttachment) => Promise<unknown>> = {
  [ActionsTypes.ITEM_ATTACHMENT_DOWNLOAD]: downloadAttachment,
  [ActionsTypes.ITEM_ATTACHMENT_PREVIEW]: DriveApi.attachmentsPreview,
  [ActionsTypes.ITEM_ATTACHMENT_REMOVE]: async (attachment) => {
    if (await Dialogs.confirm(T.simpleListRemoveConfirm)) {
      await DriveApi.attachmentsDelete(attachment, attachment.parentVO?.attachments ?? null);
    }
  },
};

async function downloadAttachment(attachment: DBAttachment): Promise<void> {
  let file: ArrayBuffer;
  try {
    file = await DriveApi.attachmentsDownload(attachment);
  } catch {
    void Dialogs.alert(T.attachmentNotLoaded);
    return;
  }
  await ActionCommands.downloadFile(file, attachment.title, attachment.mimetype ?? undefined);
}
