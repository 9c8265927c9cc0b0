import { FormActions } from '#actions/FormActions';
import { DataService } from '#data/DataService';
import { SimpleCollection } from '#data/SimpleCollection';
import type { DBForm } from '#model/DBForm';
import { isSent, mayBeFiled } from '#model/isSent';
import { Dialogs } from '#ui/Dialogs';
import { format } from '#util/format';
import { loadDocument } from './loadDocument';

const CORRECTED = 'Ta deklaracja jest już skorygowana. Poprawiasz ostatnią złożoną korektę: „${p0}”.';
const MAYBE_CORRECTED = 'Jest już korekta tej deklaracji: „${p0}”. Czy została złożona w urzędzie?';
const OUTRUN =
  'Ostatnie złożone zeznanie to teraz „${p0}”, a nie to, od którego zaczęto tę korektę. Kwota do zapłaty lub zwrotu jest więc różnicą wobec niego. Sprawdź, czy wszystko, co w nim poprawiono, jest też tutaj.';
const ONE_A_YEAR =
  'Za ${p0} rok złożono już zeznanie „${p1}”. Na skali podatkowej jest jedno zeznanie za rok, więc to drugie musi być jego korektą i zawierać wszystko z obu. Czy wszystko jest już tutaj?';

/** A correction counts from the last declaration that was filed: gives that one in place of one that is corrected already. */
export async function findLastFiled(form: DBForm): Promise<DBForm> {
  if (!mayBeFiled(form)) return form;
  for (const filed of await listFiled(form)) {
    if (filed.id === form.id) break;
    if (isSent(filed)) {
      await Dialogs.alert(format(CORRECTED, filed.title));
      return filed;
    }
    // It may have been printed only to be read.
    const answer = await Dialogs.confirm(format(MAYBE_CORRECTED, filed.title), { ok: 'Tak, poprawiam ją', no: 'Nie' });
    if (answer) return filed;
  }
  return form;
}

/** Has a correction count from the one that was filed since it was begun, if there is any, and tells its user. */
export async function countFromLast(form: DBForm): Promise<boolean> {
  const correctedId = form.zelvoReturn?.correctedId;
  if (!correctedId || isSent(form)) return false;
  const filed = await listFiled(form);
  const corrected = filed.findIndex(({ zelvoReturn }) => zelvoReturn?.id === correctedId);
  // What was sent before the return that is corrected is no news: that one may have been handed in on paper.
  const last = filed.slice(0, corrected < 0 ? undefined : corrected).find((other) => isSent(other) && other.id !== form.id);
  if (!last) return false;
  form.correct(last);
  await Dialogs.alert(format(OUTRUN, last.title));
  return true;
}

/** Whether a return goes to the office as it is. Where it does not, its user knows why, and has yet to see what he sends. */
export async function maySend(form: DBForm): Promise<boolean> {
  const dane = form.zelvoReturn;
  if (!dane) return true;
  if (dane.isCorrection()) return !(await countFromLast(form));
  const filed = await findOtherOnScale(form);
  if (!filed) return true;
  const question = format(ONE_A_YEAR, dane.Rok, filed.title);
  const isToOpen = await Dialogs.confirm(question, { ok: 'Nie, poprawię tamto', no: 'Tak, to jest korekta' });
  if (isToOpen) FormActions.duplicate(filed);
  else if (isToOpen === false) form.correct(await loadDocument(filed));
  return false;
}

/**
 * Of PIT-36 and PIT-37 a taxpayer files one a year: gives the other one that was filed. All other returns may stand beside them, and
 * so may that of somebody who was only the spouse in the other one: they may have given up settling together.
 */
async function findOtherOnScale(form: DBForm): Promise<DBForm | undefined> {
  const nameOf = ({ temp_formDef }: DBForm) => temp_formDef?.temp_symbolSimple ?? '';
  const name = { 'PIT-36': 'PIT-37', 'PIT-37': 'PIT-36' }[nameOf(form)];
  if (!name) return undefined;
  const settled = form.listTaxpayers();
  return (await listHeaders(form)).find((other) => {
    const { taxpayers, year } = other.meta_header.edekl ?? {};
    const isOther = isSent(other) && year === form.temp_kreatorRok && nameOf(other) === name;
    return isOther && taxpayers?.includes(settled[0]) && settled.includes(taxpayers[0]);
  });
}

/** The declaration of a document and those that correct it, as far as they were filed, the last one first. */
async function listFiled(form: DBForm): Promise<DBForm[]> {
  const related = (await listHeaders(form)).filter(({ declarationId }) => declarationId === form.declarationId);
  // Only the document itself knows whether it was printed.
  const read = await Promise.all(related.map((other) => loadDocument(other).catch(() => null)));
  const filed = read.filter((other) => other !== null).filter(mayBeFiled);
  return filed.sort((one, other) => filedAt(other) - filedAt(one));
}

/** The documents in the profile of a form, by their headers; none where the drive does not answer. */
async function listHeaders(form: DBForm): Promise<DBForm[]> {
  const options = { profileId: form.profile_id, headerOnly: true, target: new SimpleCollection<DBForm>() };
  const listed = DataService.getItemService(form)!.getCollection(DataService.TABLE_FORMS, options);
  return (await listed.catch(() => options.target)).source;
}

function filedAt({ datePrint, meta_header: { edekl } }: DBForm): number {
  return Number(new Date(edekl?.dateFiled ?? edekl?.dateSend ?? datePrint ?? 0));
}
