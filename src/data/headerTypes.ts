import type { RecordClass } from '#util/RecordTree';
import { DBMetaOrigin } from './DBMetaOrigin';
import { EdeklaracjaStatus } from './EdeklaracjaStatus';
import { FileAttachmentDef } from './FileAttachmentDef';
import { Vat7Data } from './Vat7Data';

/** The records inside the header of a document, by the names under which they are written. */
export const headerTypes: Record<string, RecordClass> = {
  'com.kavel.data.DBMetaOrigin': DBMetaOrigin,
  'com.kavel.data.Vat7Data': Vat7Data,
  'com.kavel.edeklaracje.EdeklaracjaStatus': EdeklaracjaStatus,
  'com.kavel.data.FileAttachmentDef': FileAttachmentDef,
};
