import { FormActions } from '#actions/FormActions';
import { DataService } from '#data/DataService';
import { SimpleCollection } from '#data/SimpleCollection';
import { haveSameTaxpayers } from '#data/taxpayers';
import { FaultVO } from '#lib/FaultVO';
import type { DBForm } from '#model/DBForm';
import { beginByItself } from '#model/isChanged';
import { isSent, mayBeFiled } from '#model/isSent';
import { basisOn } from '#pit/basis';
import { Dialogs } from '#ui/Dialogs';
import { format } from '#util/format';
import { loadDocument } from './loadDocument';

const CORRECTED = 'Ta deklaracja jest już skorygowana. Poprawiasz ostatnią złożoną korektę: „${p0}”.';
const MAYBE_CORRECTED = 'Czy „${p0}” to już złożona korekta tej deklaracji?';
const OUTRUN =
  'Ostatnie złożone zeznanie to „${p0}”. Kwota do zapłaty lub zwrotu jest więc różnicą wobec niego. Sprawdź, czy wszystko, co w nim poprawiono, jest też tutaj.';
const NOTHING_BEFORE =
  'To jest pierwsze takie zeznanie za ${p0} rok, a nie korekta. Jeśli urząd ma już inne, np. papierowe, wybierz na pierwszej stronie „korekta zeznania”.';
const ONE_A_YEAR =
  'Za ${p0} rok złożono już zeznanie „${p1}”. To drugie musi więc być jego korektą i zawierać wszystko z obu. Czy wszystko jest już tutaj?';
const REPLACED =
  'Tymczasem złożono inną korektę tej deklaracji: „${p0}”. Twoja ją zastąpi, więc musi zawierać także to, co tam poprawiono. Czy ją wysłać?';
const REFUSED =
  'Urząd nie przyjął deklaracji „${p0}”, którą ta poprawia. Jeśli nie złożono jej inaczej, ta nie jest korektą. Czy mimo to ją wysłać?';

/** The document to correct, in place of one that is corrected already. */
export async function findLastFiled(form: DBForm): Promise<DBForm> {
  if (!mayBeFiled(form)) return form;
  const mayCorrect = (other: DBForm) => isOnSameForm(other, form) && (isOfSame(other, form) || isOfUnknown(other));
  for (const other of (await readOthers(form, mayCorrect).catch(() => [])).filter(mayBeFiled)) {
    if (filedAt(other) <= filedAt(form)) break;
    if (isSent(other) && isOfSame(other, form)) {
      await Dialogs.alert(format(CORRECTED, other.title));
      return other;
    }
    // It may have been printed only to be read, or correct another one.
    const question = format(MAYBE_CORRECTED, other.title);
    if (other.getPurpose() === 2 && (await Dialogs.confirm(question, { ok: 'Tak, poprawiam ją', no: 'Nie' }))) return other;
  }
  return form;
}

/** Tells somebody the news, or asks him; true when his document follows them. */
type Tell = () => Promise<boolean>;

/** What the office has, or has refused, by now that the user of a document has yet to know. With none the document can go there. */
export async function findNews(form: DBForm): Promise<Tell | null> {
  const dane = form.zelvoReturn;
  if (!dane && !(form.getPurpose() === 2 && form.goesOnFrom.length)) return null;
  const others = await readOthers(form, (other) => isOfSame(other, form));
  const last = others.find((other) => isSent(other) && isOnSameForm(other, form));
  if (!dane) return findOtherCorrection(form, others, last);
  if (!dane.isCorrection()) return last ? () => askForOne(form, last) : null;
  const corrected = findCorrected(form, others, last);
  const basis = corrected === undefined ? {} : basisOn(corrected);
  if (Object.entries(basis).every(([name, value]) => dane[name as keyof typeof dane] === value)) return null;
  return async () => {
    const end = beginByItself(form);
    Object.assign(dane, basis);
    end();
    await Dialogs.alert(corrected ? format(OUTRUN, corrected.title) : format(NOTHING_BEFORE, dane.Rok));
    return true;
  };
}

/**
 * The return from which a correction counts: the last one that was sent, whichever it was begun from. Null where there is none, so
 * that it is a first return, and nothing where it stays with the one that it has.
 */
function findCorrected(form: DBForm, others: readonly DBForm[], last?: DBForm): DBForm | null | undefined {
  const { correctedId, taxpayersBefore } = form.extraData!;
  const begun = others.find(({ extraData }) => extraData!.id === correctedId);
  // After one that was removed nobody can tell what came.
  if (!begun && haveSameTaxpayers(taxpayersBefore, form.meta_header.taxpayers)) return undefined;
  // One that never was sent was handed in on paper.
  if (begun && !refOf(begun)) return last && filedAt(last) > filedAt(begun) ? last : undefined;
  if (last || !taxpayersBefore) return last;
  // It was somebody else's, on another form, or refused: that one may have corrected what was handed in on paper.
  const isBefore = (other: DBForm) => !refOf(other) && other.extraData!.id === begun?.zelvoReturn?.correctedId;
  return others.find((other) => isBefore(other) && isOnSameForm(other, form)) ?? null;
}

/** Of returns a taxpayer files one a year, and then its corrections. */
async function askForOne(form: DBForm, filed: DBForm): Promise<boolean> {
  const question = format(ONE_A_YEAR, form.temp_kreatorRok, filed.title);
  const isToOpen = await Dialogs.confirm(question, { ok: 'Nie, poprawię tamto', no: 'Tak, to jest korekta' });
  if (isToOpen) FormActions.duplicate(filed);
  else if (isToOpen === false) Object.assign(form.extraData!, basisOn(filed));
  return isToOpen === false;
}

/** A correction takes back what another one has corrected since it was begun, and corrects nothing that was refused. */
function findOtherCorrection(form: DBForm, others: readonly DBForm[], last?: DBForm): Tell | null {
  const known = form.goesOnFrom;
  const other = last ?? others.find((one) => refOf(one) === known.at(-1));
  if (!other || (last && known.includes(refOf(last)!))) return null;
  return async () => {
    const isToGo = await Dialogs.confirm(format(last ? REPLACED : REFUSED, other.title), { ok: 'Tak, wyślij', no: 'Nie' });
    if (isToGo) form.meta_header.begunFrom = last ? [...known, refOf(last)!] : [];
    return Boolean(isToGo);
  };
}

/** Other documents of a form's taxpayers, the one that was filed last first. Their headers tell which to read. */
async function readOthers(form: DBForm, isWanted: (other: DBForm) => boolean): Promise<DBForm[]> {
  const target = new SimpleCollection<DBForm>();
  const service = DataService.getItemService(form)!;
  // Wherever they lie, but for a drive on which others have profiles of their own.
  const profileId = service.getKey() === DataService.DB_DRIVE ? (form.profile_id ?? service.currentProfile!.id) : null;
  await service.getCollection(DataService.TABLE_FORMS, { profileId, headerOnly: true, target });
  const { taxpayers } = form.meta_header;
  const others = target.source.filter(
    (other) => other.id !== form.id && haveSameTaxpayers(other.meta_header.taxpayers, taxpayers),
  );
  const read = await Promise.all(others.filter(isWanted).map((other) => loadDocument(other).catch(skipLost)));
  return read.filter((other) => other !== null).sort((one, other) => filedAt(other) - filedAt(one));
}

/** One that is damaged or gone keeps nobody from hearing of the others; without a connection nobody can tell. */
function skipLost(fault: FaultVO): null {
  if (fault.status === FaultVO.STATUS_NOT_FOUND) return null;
  throw fault;
}

function filedAt({ datePrint, meta_header: { edekl } }: DBForm): number {
  return Number(new Date(edekl?.dateFiled ?? edekl?.dateSend ?? datePrint ?? 0));
}

const refOf = ({ meta_header }: DBForm) => meta_header.edekl?.id;
const yearOf = ({ meta_header }: DBForm) => meta_header.edeklHeader?.Rok;

/** Returns are about a year, other declarations about what the first of their corrections has declared. */
function isOfSame(...forms: [DBForm, DBForm]): boolean {
  const [one, other] = forms.map((form) => yearOf(form) ?? form.goesOnFrom[0] ?? refOf(form));
  return one === other;
}

/** Somebody has only written that a document is a correction. */
const isOfUnknown = (form: DBForm) => !yearOf(form) && form.getPurpose() === 2 && !form.goesOnFrom.length;

/** PIT-36 and PIT-37 are one to the office. */
function isOnSameForm(...forms: [DBForm, DBForm]): boolean {
  const [one, other] = forms.map(({ temp_formDef }) => temp_formDef?.temp_symbolSimple.replace(/^PIT-36$/, 'PIT-37'));
  return one === other;
}
