import { DataService } from '#data/DataService';
import { DataFormatter } from '#util/DataFormatter';
import type { DBForm } from './DBForm';
import { DBFormDef } from './DBFormDef';
import type { FieldError } from './FormFields';

/** Families of forms that go by their symbols. */
const KNOWN_SYMBOLS = ['PIT-', 'KRS-', 'PCC-', 'VAT-', 'UPL-', 'ORD-', 'CIT-', 'ZUS ', 'NIP-', 'IFT-', 'ZAP-', 'FAT-'];
const LAST_NUMBER = 998;
/** Stands behind a title that another document bears, too. */
const NUMBER = / \[(korekta )?\d+\]$/;

/** The title, with a number when another document of its profile bears it already, by default of those that are listed now. */
export function freeTitle(
  form: DBForm,
  title: string,
  others: readonly DBForm[] = DataService.currentService?.dbFormularze.source ?? [],
): string {
  // Each tax year has a profile of its own, and beside its return nobody sees last year's.
  const home = form.profile_id ?? DataService.getCurrentProfileID();
  const rivals = others.filter(({ id, profile_id }) => id !== form.id && (profile_id ?? home) === home);
  const isTaken = (wanted: string) => rivals.some((other) => other.title?.trim() === wanted.trim());
  if (!isTaken(title)) return title;
  const [, kind = ''] = NUMBER.exec(form.title ?? '') ?? [];
  const name = kind ? titleBeforeCorrection(title, form.title!) : titleWithoutNumber(title);
  for (let number = 1; number <= LAST_NUMBER; number++) {
    const numbered = `${name} [${kind}${number}]`;
    if (!isTaken(numbered)) return numbered;
  }
  return title;
}

/** The title as it was before it got a number. */
export const titleWithoutNumber = (title: string) => title.replace(NUMBER, '');

/** A copy of a correction need not be one. */
export const titleOfCopy = (title: string) => title.replace(/ \[korekta \d+\]$/, '');

/** Tells a correction from a mere copy, and what it corrects from others of the same name. */
export function nameCorrection(form: DBForm, filed: DBForm): void {
  form.title = `${titleBeforeCorrection(form.title ?? '', filed.title ?? '')} [korekta 1]`;
  form.title = freeTitle(form, form.title);
}

/** The title without its number, but with that of what is corrected. */
function titleBeforeCorrection(title: string, corrected: string): string {
  const name = titleWithoutNumber(title);
  const whole = titleOfCopy(corrected);
  return titleWithoutNumber(whole) === name ? whole : name;
}

/** "PIT-37 (zał. PIT/O), Jan Kowalski (Anna Kowalska)": the main form, its attachments, its taxpayers. */
export function defaultTitle(form: DBForm, unique = true, length = 125): string {
  const rest = attachmentsPart(form) + taxpayersPart(form);
  const title = mainPart(form, length - rest.length) + rest;
  return unique ? freeTitle(form, title) : title;
}

function attachmentsPart(form: DBForm): string {
  const symbols = form
    .getSubformDefs()
    .slice(1)
    .filter((def) => !DBFormDef.isUPO(def.id) && def.temp_symbolSimple !== '?')
    .map((def) => def.temp_symbolSimple);
  return symbols.length ? ` (zał. ${[...new Set(symbols)].join(', ')})` : '';
}

function taxpayersPart(form: DBForm): string {
  const [first, ...others] = form.getUsers().map((user) => user.title_trimmed);
  const names = [...new Set(others.filter(Boolean))];
  const more = names.length ? ` (${names.slice(0, 3).join(', ')}${names.length > 3 ? '...' : ''})` : '';
  return (first ? `, ${first}` : '') + more;
}

function mainPart(form: DBForm, room: number): string {
  const symbol = form.temp_symbol ?? '';
  const goesBySymbol = KNOWN_SYMBOLS.includes(symbol.slice(0, 4)) || !['', '0'].includes(form.getSendType());
  const title = (goesBySymbol ? symbol : form.temp_formTitle) || DBFormDef.DEFAULT_TITLE;
  if (title.length <= 10 || title.length <= room) return title;
  const blank = room < 3 ? -1 : title.lastIndexOf(' ', room - 3);
  if (blank < 10) return symbol || title;
  return `${title.slice(0, Math.max(blank, 20))}...`;
}

/** What is wrong with the fields of all subforms, with markup; empty when all is well. */
export function validationText(form: DBForm): string {
  const lists = form.forms.flatMap(({ errorFields }, index) => {
    if (!errorFields?.length) return [];
    const count = DataFormatter.getValidForm(errorFields.length, ['błędów', 'błąd', 'błędy', 'błędów']);
    return `<p><b>${escaped(form.getFormDef(index)?.symbol ?? '')}</b> - ${count}:</p>${errorList(errorFields)}`;
  });
  return lists.length ? `Nie wszystkie wymagane pola zostały poprawnie wypełnione.${lists.join('')}` : '';
}

function errorList(errors: readonly FieldError[]): string {
  const lines = errors.map(({ error, errorFields, group, label, name }) =>
    group
      ? `<b>${escaped(label)}</b>${errorList(errorFields ?? [])}`
      : `<b>${escaped(name ? `${label}. ${name}` : label)}</b>: ${escaped(error ?? '')}`,
  );
  return `<ul>${lines.map((line) => `<li>${line}</li>`).join('')}</ul>`;
}

/** Labels come with downloaded definitions. */
const escaped = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;');
