import { ValidationUtil } from '#checks/ValidationUtil';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { zaokr } from '#pit/rounding';
import { Stale } from '#pit/Stale';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { ObjectUtil } from '#util/ObjectUtil';
import { StringUtil } from '#util/StringUtil';
import { monthlyCosts } from '../costKinds';
import {
  exemptOfOthers,
  exemptOfYoung,
  fieldsOf,
  freeFromAbroad,
  grant,
  healthContributions,
  numberOf,
  otherRevenues,
  type Pit11Field,
  type Pit11Page,
  type Pit11Source,
  reliefMarks,
  socialContributions,
  sourcesOf,
} from './fields';

/** A row of the form as the page's year has it. */
interface FormRow extends Pick<Pit11Source, 'insured' | 'fields'> {
  number: number;
  revenues: Pit11Field[];
  advance: Pit11Field;
}

/** What is unlikely on a PIT-11, in the order of the form. */
export function findDoubts(page: Pit11Page): string[] {
  const { data, rok } = page;
  const has = (fields: readonly Pit11Field[]) => hasPositive(data, fields);
  const list = (fields: readonly Pit11Field[]) => listNumbers(page, fields);
  const rows = rowsOf(page);
  const revenues = rows.flatMap((row) => row.revenues);
  const advances = rows.map(({ advance }) => advance);
  const apart = [otherRevenues.total, grant, ...exemptOfYoung.parts, ...exemptOfOthers.parts];
  // Such revenue alone has no advances, and its contributions lower no tax.
  const isApart = has(apart) && !has(revenues);
  const isUntaxed = ({ advance, revenues }: FormRow) => data[advance.name] === 0 && has(revenues);

  const doubts: string[] = [];
  const freeGrant = Stale.limitKwotaWolnaStypendium(rok);
  if (!isApart) {
    if (!has(socialContributions)) doubts.push(`Nie wpisano danych składek społecznych (${list(socialContributions)}).`);
    if (!has(healthContributions)) doubts.push(`Nie wpisano danych składek zdrowotnych (${list(healthContributions)}).`);
  }
  if (data.przychStypendium > freeGrant) {
    doubts.push(
      `Kwota limitu stypendium to ${ZelvoUtils.formatAmountNoWrap(freeGrant, 0)}, powyżej tej kwoty przychód będzie opodatkowany, a więc będzie on widnieć na deklaracji PIT w rubryce dotyczącej innych źródeł przychodów.`,
    );
  }
  if (has([...revenues, ...apart])) {
    for (const row of rows) {
      const odd = findOddCosts(page, row);
      if (isUntaxed(row)) odd.push(`w polu numer ${numberOf(row.advance, page)} wpisane zostały zerowe zaliczki`);
      if (odd.length) doubts.push(`${StringUtil.toUpperFirst(odd.join(', '))}.`);
    }
  } else {
    doubts.push(
      `Uwaga! Nie wpisałeś żadnej kwoty w pola kolumny 'Przychód' (${list([...revenues, otherRevenues.total])}). Jeśli nie wypełnisz żadnego z tych pól, to końcowy PIT będzie zerowy.`,
    );
  }
  if (!isApart && !has(advances) && !rows.some(isUntaxed)) {
    doubts.push(`Nie wypełniłeś żadnego z pól w kolumnie 'Zaliczka pobrana przez płatnika' (${list(advances)}).`);
  }
  doubts.push(...findTaxedYoung(page, rows), ...findExemptAdult(page, rows), ...findMisplacedContributions(page, rows));
  if (has(freeFromAbroad)) {
    const [pensions, aid] = freeFromAbroad.map((field) => numberOf(field, page));
    doubts.push(
      `Przychody otrzymane z zagranicy, m.in. renty inwalidzkie (pole ${pensions}) oraz przychody pochodzące ze środków bezzwrotnej pomocy zagranicznej (pole ${aid}), są przychodami zwolnionymi z podatku, a więc nie będą widnieć na deklaracji PIT.`,
    );
  }
  if (has(exemptOfOthers.parts) && !reliefMarks.some(({ name }) => data[name])) {
    doubts.push(
      'Suma przychodów zwolnionych jest większa niż 0, ale nie został zaznaczony rodzaj przychodu zwolnionego - zaznacz właściwe pola lub usuń odpowiednie kwoty, jeżeli zwolnienie nie przysługuje.',
    );
  }
  return doubts;
}

function rowsOf(page: Pit11Page): FormRow[] {
  return sourcesOf(page).map(({ fields: all, insured }, index) => {
    const fields = fieldsOf(all, page);
    const revenues = fields.filter(({ column }) => column === 'revenue');
    const advance = fields.find(({ column }) => column === 'advance')!;
    return { number: index + 1, insured, fields, revenues, advance };
  });
}

/** Revenue without the costs that belong to it, or with more than there can be. */
function findOddCosts(page: Pit11Page, { fields }: FormRow): string[] {
  const { data } = page;
  const odd: string[] = [];
  let revenues: Pit11Field[] = [];
  for (const field of fields) {
    if (field.column === 'revenue') revenues.push(field);
    if (field.column !== 'cost') continue;
    const number = numberOf(field, page);
    const earned = ObjectUtil.summary(data, ...revenues.map(({ name }) => name));
    if (number && data[field.name] === 0 && hasPositive(data, revenues)) {
      // Whoever has pay slips in place of a PIT-11 may not know that there are any.
      const isOfJob = field.name.startsWith('kosztStosPracy') && !field.name.includes('Art22');
      const usual = isOfJob ? ` (zwykle to ${monthlyCosts(data, page.rok)})` : '';
      odd.push(`w polu numer ${number} wpisane zostały zerowe koszty${usual}`);
    } else if (number && Number(data[field.name]) > earned) {
      odd.push(`w polu numer ${number} wpisane zostały koszty wyższe niż przychód`);
    }
    revenues = [];
  }
  return odd;
}

/** Until 2019 only what was paid from August on is exempt. */
const EXEMPT_ALL_YEAR = '2020';
const OF_AGE = 26;
/** Pay that is exempt until the 26th birthday, and the same from then on. */
const PAY = [
  ['przychStosPracy', 'przychStosPracyDo26Roku'],
  ['przychUmZlec', 'przychUmZlecDo26Roku'],
] as const;

/** Pay of somebody who was young all year, in the row of others: the two look alike. */
function findTaxedYoung(page: Pit11Page, rows: readonly FormRow[]): string[] {
  const { dane, data, rok, type } = page;
  const born = Number(dane.daneOsoby(type).dataUrodzenia?.slice(0, 4));
  if (rok < EXEMPT_ALL_YEAR || !born || Number(rok) - born >= OF_AGE) return [];
  const numberFor = (member: string) => {
    const field = rows.flatMap(({ revenues }) => revenues).find(({ name }) => name === member);
    return field && numberOf(field, page);
  };
  return PAY.filter(([ofOthers]) => data[ofOthers] > 0).map(
    ([ofOthers, ofYoung]) =>
      `Zarobki do 26. urodzin są wolne od podatku, a pole ${numberFor(ofOthers)} jest opodatkowane. Sprawdź, czy ta kwota nie stoi na PIT-11 w polu ${numberFor(ofYoung)}. Jeśli nie, płatnik się pomylił: i tak wpisz ją tam, z jej kosztami i zaliczką.`,
  );
}

/** Pay of the young for somebody whose 26th birthday was in an earlier year. */
function findExemptAdult(page: Pit11Page, rows: readonly FormRow[]): string[] {
  const { dane, data, rok, type } = page;
  const born = Number(dane.daneOsoby(type).dataUrodzenia?.slice(0, 4));
  if (!born || Number(rok) - born <= OF_AGE) return [];
  const ofYoung = [...rows.flatMap(({ insured, revenues }) => (insured === 'young' ? revenues : [])), ...exemptOfYoung.parts];
  const filled = ofYoung.filter((field) => numberOf(field, page) && hasPositive(data, [field]));
  if (!filled.length) return [];
  return [
    `Wpisano kwoty dla osób do 26. roku życia (${listNumbers(page, filled)}), a 26. urodziny były przed ${rok} rokiem. Sprawdź, czy na PIT-11 nie stoją w innych polach.`,
  ];
}

/** Contributions of the young that were paid on the revenue of others, and the other way round. */
function findMisplacedContributions(page: Pit11Page, rows: readonly FormRow[]): string[] {
  const { data } = page;
  // From 2022 on only social contributions stand apart for the young.
  const apart = [socialContributions, healthContributions].filter(([, ofYoung]) => numberOf(ofYoung, page));
  const fieldsFor = { others: apart.map(([ofOthers]) => ofOthers), young: apart.map(([, ofYoung]) => ofYoung) };
  const earns = (who: FormRow['insured']) => rows.some(({ insured, revenues }) => insured === who && hasPositive(data, revenues));
  const doubts: string[] = [];
  // Theirs stand with those of the young.
  if (earns('seniors')) return doubts;
  for (const { insured, number, revenues } of rows) {
    if (!insured || insured === 'seniors' || !hasPositive(data, revenues)) continue;
    const wrong = insured === 'young' ? 'others' : 'young';
    if (earns(wrong) || !hasPositive(data, fieldsFor[wrong])) continue;
    const moves = fieldsFor[wrong].map(
      (from, index) => `${numberOf(from, page)} do ${numberOf(fieldsFor[insured][index], page)}`,
    );
    const [kind, fields] = moves.length > 1 ? ['społecznych lub zdrowotnych', 'pól'] : ['społecznych', 'pola'];
    doubts.push(
      `System wykrył uzupełnienie składek ${kind}, dla których podstawy nie stanowi przychód z wiersza numer ${number}. W tym wypadku należy przepisać składki z ${fields} ${moves.join(' i ')}.`,
    );
  }
  return doubts;
}

/** Says by how much payers exempted more than the year's limit allows the person. */
export function findExcess(page: Pit11Page): string[] {
  const { dane, data, rok, type } = page;
  const limit = Stale.limitZwolnieniaDo26rz(rok) ?? 0;
  const exempt = dane.przychodyOsoby(type).source.reduce((sum, { sumLimit85528 }) => sum + sumLimit85528, 0);
  const excess = zaokr(exempt - limit);
  if (excess <= 0) return [];
  const advice =
    rok < '2022'
      ? 'W tym wypadku należy wystąpić o korektę PIT-11 do pracodawcy lub przenieść tę kwotę różnicy do opodatkowanych i odpowiednio też uwzględnić składki społeczne i zdrowotne.'
      : 'Nadwyżkę opodatkujemy w zeznaniu: jeśli każdy PIT-11 przepisałeś dokładnie, nic nie zmieniaj.';
  const groups: [string, Pit11Field[]][] = [
    ['Suma przychodów zwolnionych od podatku do 26. roku życia', exemptOfYoung.parts],
    ['Suma przychodów zwolnionych od podatku', exemptOfOthers.parts],
  ];
  return groups
    .filter(([, fields]) => hasPositive(data, fields))
    .map(
      ([sum, fields]) =>
        `${sum} (${listNumbers(page, fields)}) jest wyższa niż dopuszczalny limit (${ZelvoUtils.formatAmountNoWrap(limit)}) o kwotę ${ZelvoUtils.formatAmountNoWrap(excess)}. ${advice}`,
    );
}

function hasPositive(data: DanePrzychody, fields: readonly Pit11Field[]): boolean {
  return fields.some(({ name }) => ValidationUtil.isValidPositiveNumber(data[name]));
}

/** "pole 122", "pola 95, 96, 97". */
function listNumbers(page: Pit11Page, fields: readonly Pit11Field[]): string {
  const numbers = fields.map((field) => numberOf(field, page)).filter(Boolean);
  return `${numbers.length > 1 ? 'pola' : 'pole'} ${numbers.join(', ')}`;
}
