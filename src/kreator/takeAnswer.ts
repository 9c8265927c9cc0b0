import type { DBForm } from '#model/DBForm';
import { DBFormDef } from '#model/DBFormDef';
import type { ImportData } from '#model/ImportData';
import type { DaneKreatora } from '#pit/DaneKreatora';

/** Takes the document out of the answer of a computation, and puts it into the one that is edited, if there is any. */
export function takeAnswer(file: ImportData, edited?: DBForm | null): DBForm {
  const answer = findDocument(file);
  return edited ? merge(answer, edited) : answer;
}

/** The one document of an answer, with the computed return. */
function findDocument({ Profiles }: ImportData): DBForm {
  const forms = Profiles.flatMap((profile: any) => [profile?.FormsList ?? []].flat());
  const [form] = forms;
  if (forms.length !== 1 || !form.extraData) throw new Error('Niepoprawna odpowiedź serwera');
  const dane: DaneKreatora = form.extraData;
  if (!dane.rozliczenieZMalzonkiem()) dane.zerujMalzonka();
  if (!dane.informacje) dane.zerujInformacje();
  dane.appName = '';
  return form;
}

/** Puts the figures and forms of an answer into the edited document, which keeps its receipts and a title of its own. */
function merge(answer: DBForm, form: DBForm): DBForm {
  if (form.extraData) form.extraData.deserializeFromServer(answer.extraData);
  else form.extraData = answer.extraData;
  const receipts = form.forms.filter(({ typ }) => typ === DBFormDef.EDEKLARACJE_UPO_ID);
  // The same figures leave the document as it was.
  for (const [at, computed] of answer.forms.entries()) {
    const before = form.forms[at];
    if (before?.typ === computed.typ) computed.id = before.id;
  }
  form.forms = [...answer.forms, ...receipts];
  if (!form.meta_header?.customTitle) form.title = answer.title;
  form.generatedEdekXML = null;
  return form;
}
