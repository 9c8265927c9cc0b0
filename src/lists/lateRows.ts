import { latePart } from '#ui/latePart';

export const DocumentRow = latePart(async () => (await import('./rows')).DBFormItemRenderer);
export const ElementsList = latePart(async () => (await import('./rows')).ElementsList);
export const SendingNews = latePart(async () => (await import('#edeklaracje/SendingNews')).SendingNews);
export const DocumentPanel = latePart(async () => (await import('./DBFormItemPanel')).DBFormItemPanel);

/** Who has documents, or begins one, sees them in his list at once, with or without a connection. */
export async function fetchRows(): Promise<void> {
  // The news of a sending stand above the list: if they came later, it would move away from under a finger.
  await Promise.all([DocumentRow.fetch(), ElementsList.fetch(), SendingNews.fetch()]);
  // Nobody waits for the panel yet. If it came after the first press on a row, it would take the row's menu from under the pointer.
  DocumentPanel.fetch().catch(() => {});
}
