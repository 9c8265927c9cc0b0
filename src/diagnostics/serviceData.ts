import type { TicketFile } from '#data/mailPackage';
import { ZelvoControllerState } from '#kreator/ZelvoControllerState';
import type { DBForm } from '#model/DBForm';
import { FormGetXMLOperation } from '#model/FormGetXMLOperation';
import { ZelvoModel } from '#settings/ZelvoModel';

/** The documents that are being worked on: what is stored goes along by itself, but not the latest changes. */
export function getServiceDataForms(): DBForm[] {
  return [ZelvoControllerState.kreator?.realForm, ZelvoModel._tempLastFormEdit].filter(Boolean);
}

/** Their form files. One that cannot be written holds no report up: it may be the very problem. */
export async function convertServiceDataForms(forms: DBForm[]): Promise<TicketFile[]> {
  const files = forms.map(async (form) => {
    const xml = await new FormGetXMLOperation(form).asyncExecute().catch(String);
    return { fileName: form.title, binary: new TextEncoder().encode(xml) };
  });
  return Promise.all(files);
}
