import { SimpleCollection } from '#data/SimpleCollection';
import { Views } from '#settings/Views';
import { T } from '#texts/T';
import type { MenuItemVO } from '#ui/MenuItemVO';
import { DocumentsViewDefVO } from './DocumentsViewDefVO';

/** The documents of a profile that were removed, but not for good. */
export class TrashViewDefVO extends DocumentsViewDefVO {
  override noItemsMessage: string = T.noItemsInTrashError;

  constructor() {
    super(Views.MOJ_DYSK_KOSZ);
  }

  override async load(): Promise<SimpleCollection | null> {
    // They are no part of what the drive's service holds for other pages.
    const items = await super.load({ loadDeleted: true, target: new SimpleCollection() });
    return items && new SimpleCollection(items.source.filter(({ deleted }) => deleted));
  }

  override getTopActions(): MenuItemVO[] {
    return [];
  }
}
