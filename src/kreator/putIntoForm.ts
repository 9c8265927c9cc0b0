import { FieldTypes } from '#fields/FieldTypes';
import { DBForm } from '#model/DBForm';
import { DBHelpers } from '#model/DBHelpers';
import type { DaneKreatora } from '#pit/DaneKreatora';

/** Puts a return into its document, or into a new one, and notes where the user goes on another time, on any device. */
export function putIntoForm(
  dane: DaneKreatora,
  form: DBForm | null,
  unfinishedStep: string | null,
  shown: readonly string[] = [],
): DBForm {
  const document = form ?? Object.assign(new DBForm(), { unsaved: true });
  document.extraData = dane;
  DBHelpers.updateDBFormMetaHeader(document);
  Object.assign(document.settings, { unfinishedStep, shownSteps: shown.join(' ') || null });
  document.meta_header.filled = true;
  document.setFillTime();
  if (document.settings.finished) {
    // The taxpayers of this return are suggested from now on, too.
    FieldTypes.clearDataProviderCache(FieldTypes.AKTOWKA);
  } else if (!document.title?.includes('PIT-') && !document.meta_header.customTitle) {
    document.title = titleOf(dane);
  }
  document.title = DBHelpers.getNextValidFormTitle(document, document.title ?? '');
  return document;
}

/** "PIT, Jan Kowalski 44051401359 (Anna Kowalska 45061502468)". */
function titleOf({ malzonekDane, oswiadczenie, podatnikDane }: DaneKreatora): string {
  const title = oswiadczenie ? 'Oświadczenie dla US' : 'PIT';
  if (!podatnikDane.pierwszeImie && !podatnikDane.nazwisko) return title;
  const spouse = malzonekDane?.pierwszeImie ? ` (${nameOf(malzonekDane)})` : '';
  return `${title}, ${nameOf(podatnikDane)}${spouse}`;
}

function nameOf({ PESEL, nazwisko, pierwszeImie }: DaneKreatora['podatnikDane']): string {
  return [pierwszeImie, nazwisko, PESEL].filter(Boolean).join(' ');
}
