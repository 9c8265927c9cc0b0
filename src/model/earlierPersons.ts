import type { DBPersonCompany } from '#data/DBPersonCompany';
import { DaneKreatora } from '#pit/DaneKreatora';
import type { Osoba } from '#pit/OsobaRozliczenia';
import { ownAccount } from '#pit/refundAccount';
import { Config } from '#settings/Config';
import { AktowkaDBForm, type MainForm } from './AktowkaDBForm';
import { AktowkaDBPersonCompany } from './AktowkaDBPersonCompany';
import type { DBForm } from './DBForm';

/** What a saved return tells of one person. */
export interface EarlierPerson {
  person: AktowkaDBPersonCompany;
  /** The return's tax year. */
  year: number;
  /** What the tax administration knows of comes before what was only typed. */
  priority: number;
  dataMod: Date;
}

const HOLDERS: Record<string, 'pit36' | 'pit37' | 'pit36L' | 'pit28'> = {
  PIT36: 'pit36',
  PIT37: 'pit37',
  PIT36L: 'pit36L',
  PIT28: 'pit28',
};
/** The declaration has reached the tax administration. */
const RECEIVED = 200;

/** The persons of a saved return who can be told by their tax number. */
export function readPersons(form: DBForm): EarlierPerson[] {
  const dane = form.extraData;
  if (!(dane instanceof DaneKreatora)) return [];
  // The key of somebody without a number is the name alone.
  const hasNumber = (person: DBPersonCompany) => person.getUserHash() !== person.getFullTitle(false);
  return form
    .getUsers()
    .filter(hasNumber)
    .map((person) => readPerson(form, dane, person));
}

function readPerson(form: DBForm, dane: DaneKreatora, source: DBPersonCompany): EarlierPerson {
  const role: Osoba = source === dane.podatnikDane ? 'podatnik' : 'malzonek';
  const person = new AktowkaDBPersonCompany();
  person.deserializeFromServer(source);
  // The taxpayer's record holds the account of the return, whoever has named it.
  Object.assign(person, ownAccount(dane, role));
  person.kwotaNadplatyZaplaty = 0;

  const [main] = dane.arrAktywneDeklaracje ?? [];
  if (dane.Rok! < Config.AKTUALNY_ROK && HOLDERS[main]) {
    person[HOLDERS[main]] = new AktowkaDBForm(main as MainForm, form.dataMod as Date, dane, role);
  }
  const priority = readAmounts(form, dane, role, person);
  const { filled, noneditable } = form.meta_header;
  return {
    person,
    year: Number(dane.Rok),
    priority: priority + Number(Boolean(person.kwotaNadplatyZaplaty)) + Number(noneditable) + Number(filled),
    dataMod: form.dataMod as Date,
  };
}

/** Takes the amounts by which the person proves his identity this year; tells what they are worth. */
function readAmounts(form: DBForm, dane: DaneKreatora, role: Osoba, person: AktowkaDBPersonCompany): number {
  const { twojEpitMalzonekInput, twojEpitPodatnikInput, twojEpitResult } = dane;
  if (Number(dane.Rok) === Number(Config.AKTUALNY_ROK) - 1 && form.temp_edeklaracjaStatus === RECEIVED) {
    person.kwotaPoprzedniRok = dane.przychod(person.NIPPESEL!);
    person.kwotaNadplatyZaplaty = Math.max(dane.suma_do_zaplaty_zwrotu(true), dane.suma_do_zaplaty_zwrotu(false));
    return 0;
  }
  if (dane.Rok !== Config.AKTUALNY_ROK) {
    // What authorised an earlier return is the income of a year before.
    person.kwotaPoprzedniRok = undefined;
    return 0;
  }
  const input = role === 'podatnik' ? twojEpitPodatnikInput : twojEpitMalzonekInput;
  if (!twojEpitResult || !input) return 0;
  person.kwotaPoprzedniRok = person.getEdeklaracjePrzychodPoprzedniRok() || input.kwotaPoprzedniRok;
  person.kwotaNadplatyZaplaty = input.kwotaNadplatyZaplaty;
  person.twojEpitInput = role === 'podatnik' ? twojEpitResult.podatnikInput : twojEpitResult.malzonekInput;
  return input.kwotaAktualnyRok ? 6 : 3;
}

/** Everybody once, as the last tax year knows him, with whatever else the other returns tell. */
export function mergePersons(earlier: readonly EarlierPerson[]): AktowkaDBPersonCompany[] {
  const byWorth = [...earlier].sort((a, b) => b.priority - a.priority || Number(b.dataMod) - Number(a.dataMod));
  const byYear = [...byWorth].sort((a, b) => b.year - a.year);
  const merged = new Map<string, AktowkaDBPersonCompany>();
  for (const { person } of byYear) {
    const key = keyOf(person);
    const known = merged.get(key);
    if (known) complete(known, person);
    else merged.set(key, copyOf(person));
  }
  // A new return that somebody has begun knows these amounts only from an earlier one, which may have been corrected since.
  for (const { person } of byWorth.reverse()) {
    const known = merged.get(keyOf(person))!;
    known.kwotaPoprzedniRok = person.kwotaPoprzedniRok || known.kwotaPoprzedniRok;
    known.kwotaNadplatyZaplaty = person.kwotaNadplatyZaplaty || known.kwotaNadplatyZaplaty;
  }
  return [...merged.values()];
}

const keyOf = (person: AktowkaDBPersonCompany) => person.getUserHash().toLowerCase();

function complete(person: AktowkaDBPersonCompany, other: AktowkaDBPersonCompany): void {
  for (const holder of Object.values(HOLDERS)) person[holder] ??= other[holder];
  person.twojEpitInput ??= other.twojEpitInput;
  person.complete(other);
}

function copyOf(person: AktowkaDBPersonCompany): AktowkaDBPersonCompany {
  const copy = new AktowkaDBPersonCompany();
  copy.deserializeFromServer(person);
  copy.makeLabels();
  return copy;
}
