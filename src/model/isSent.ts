import type { DBForm } from './DBForm';
import { EdeklaracjeStatuses } from './EdeklaracjeStatuses';

const { STATUS_PENDING, STATUS_SUCCESS } = EdeklaracjeStatuses;

/** Whether the office has a document, or is about to have it. */
export function isSent({ meta_header, temp_edeklaracjaStatusType }: DBForm): boolean {
  return [STATUS_PENDING, STATUS_SUCCESS].includes(temp_edeklaracjaStatusType) && !meta_header.edekl?.test;
}
