import { DataService } from '#data/DataService';
import { SimpleCollection } from '#data/SimpleCollection';
import type { DBForm } from '#model/DBForm';
import { titleWithoutNumber } from '#model/documentTexts';
import { isSent, mayBeFiled } from '#model/isSent';
import { Dialogs } from '#ui/Dialogs';
import { DataFormatter } from '#util/DataFormatter';
import { format } from '#util/format';
import type { Purpose } from './findPurposes';

const CORRECTED = 'To zeznanie jest już skorygowane. Poprawiasz ostatnią złożoną korektę: „${p0}”.';
const MAYBE_CORRECTED = 'Jest już korekta tego zeznania: „${p0}”. Czy została złożona w urzędzie?';
const LATER = 'Jest też późniejsza korekta: „${p0}”, wysłana ${p1}. Czy dotyczy tej samej deklaracji?';
const OUTRUN =
  'Ostatnie złożone zeznanie to teraz „${p0}”, a nie to, od którego zaczęto tę korektę. Kwota do zapłaty lub zwrotu jest więc różnicą wobec niego. Sprawdź, czy wszystko, co w nim poprawiono, jest też tutaj.';
const ANSWERS = { ok: 'Tak, poprawiam ją', no: 'Nie' };

/**
 * A correction counts from the last return that was filed: gives the one to correct in place of a return that is corrected already,
 * and tells whoever goes on with a correction that another one was filed meanwhile.
 */
export async function followCorrections(form: DBForm, isBegun: boolean): Promise<DBForm> {
  const dane = form.zelvoReturn;
  if (!dane || !(isBegun ? mayBeFiled(form) : dane.correctedId && !isSent(form))) return form;
  const filed = await listCorrections(form).catch(() => []);
  if (!isBegun) {
    const corrected = filed.findIndex(({ zelvoReturn }) => zelvoReturn!.id === dane.correctedId);
    // What was sent before the return that is corrected is no news: that one may have been handed in on paper.
    const last = filed.slice(0, corrected < 0 ? undefined : corrected).find(isSent);
    if (!last) return form;
    dane.correct(last.zelvoReturn!);
    await Dialogs.alert(format(OUTRUN, last.title));
    return form;
  }
  for (const correction of filed) {
    if (correction.id === form.id) return form;
    if (isSent(correction)) {
      await Dialogs.alert(format(CORRECTED, correction.title));
      return correction;
    }
    // It may have been printed only to be read.
    const answer = await Dialogs.confirm(format(MAYBE_CORRECTED, correction.title), ANSWERS);
    if (answer) return correction;
  }
  return form;
}

/**
 * The filed declaration that a correction of another form begins with. Nothing ties those together that correct one another, and
 * somebody's other declarations bear the same title: the user knows. Null when he has none made.
 */
export async function chooseCorrection(form: DBForm, { fields, id }: Purpose): Promise<DBForm | null> {
  const isLater = (other: DBForm) =>
    isSent(other) && filedAt(other) > filedAt(form) && other.getDefId() === form.getDefId() && isNamedLike(form, other);
  const later = await readDocuments(form, isLater);
  for (const correction of later.filter((other) => other.getSubformByType(fields.typ!)?.getValue(id) === 2)) {
    const date = DataFormatter.getDefaultDateView(new Date(filedAt(correction)));
    const answer = await Dialogs.confirm(format(LATER, correction.title, date), ANSWERS);
    if (answer !== false) return answer && correction;
  }
  return form;
}

/** The returns that were filed of those that correct one another, the last one first. */
async function listCorrections(form: DBForm): Promise<DBForm[]> {
  // Only the return itself knows whether it was printed.
  const read = await readDocuments(form, (other) => mayBeFiled(other) || isNamedLike(form, other));
  const filed = read.filter((other) => other.zelvoReturn && mayBeFiled(other));
  const related = new Set([form.zelvoReturn!.id, form.zelvoReturn!.correctedId].filter(Boolean));
  const isRelated = ({ zelvoReturn }: DBForm) => related.has(zelvoReturn!.id) || related.has(zelvoReturn!.correctedId);
  for (let known = 0; known < related.size; ) {
    known = related.size;
    for (const { zelvoReturn } of filed.filter(isRelated)) {
      for (const id of [zelvoReturn!.id, zelvoReturn!.correctedId]) if (id) related.add(id);
    }
  }
  return filed.filter(isRelated);
}

/** Of the documents in the profile of a form those that are meant, as their headers tell; what was filed last comes first. */
async function readDocuments(form: DBForm, isMeant: (other: DBForm) => boolean): Promise<DBForm[]> {
  const service = DataService.getItemService(form)!;
  const options = { profileId: form.profile_id, headerOnly: true, target: new SimpleCollection<DBForm>() };
  const { source } = await service.getCollection(DataService.TABLE_FORMS, options);
  const read = await Promise.all(source.filter(isMeant).map((other) => service.loadObject(other).catch(() => null)));
  return read.filter((other) => other !== null).sort((one, other) => filedAt(other) - filedAt(one));
}

function isNamedLike(form: DBForm, other: DBForm): boolean {
  return titleWithoutNumber(other.title ?? '') === titleWithoutNumber(form.title ?? '');
}

function filedAt({ datePrint, meta_header: { edekl } }: DBForm): number {
  return Number(new Date(edekl?.dateFiled ?? edekl?.dateSend ?? datePrint ?? 0));
}
