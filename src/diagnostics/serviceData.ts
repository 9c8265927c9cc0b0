import { ZelvoControllerState } from '#kreator/ZelvoControllerState';
import type { DBForm } from '#model/DBForm';
import { ZelvoModel } from '#settings/ZelvoModel';

/** The documents that are being worked on: what is stored goes along by itself, but not the latest changes. */
export function getServiceDataForms(): DBForm[] {
  return [ZelvoControllerState.kreator?.realForm, ZelvoModel._tempLastFormEdit].filter(Boolean);
}
