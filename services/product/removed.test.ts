import { expect, test, vi } from 'vitest';
import { FieldTypes } from '#fields/FieldTypes';
import { DaneDarowizny } from '#pit/DaneDarowizny';
import { DaneDziecko } from '#pit/DaneDziecko';
import { DaneKreatora } from '#pit/DaneKreatora';
import { DanePrzychody } from '#pit/DanePrzychody';
import { DaneUlgi } from '#pit/DaneUlgi';
import { DaneWierzycielDluznik } from '#pit/DaneWierzycielDluznik';
import { countsAny, incomeKinds, type Kind, kindsWith, type Taxation, taxationOf } from '#pit/incomeKinds';
import { ALONE } from '#pit/manners';
import type { Osoba } from '#pit/OsobaRozliczenia';
import { TAX_YEARS, type TaxYear } from '#settings/taxYears';
import { Dialogs } from '#ui/Dialogs';
import { declareForm } from './declareForm';
import { Household, seeded } from './Household';
import { PlayedWizard } from './PlayedWizard';
import { printReturn } from './printReturn';
import { writeDeclaration } from './writeDeclaration';

/** `PLAYS=20000 SEED=7` plays longer, and other plays; it may take as long as it does. */
const PLAYS = Number(process.env.PLAYS) || 150;
const SEED = Number(process.env.SEED) || 1;

const TAXATIONS: readonly Taxation[] = ['scale', 'scale', 'scale', 'linear', 'lumpSum', 'capital', 'realEstate'];
const TOGETHER = 2;

/** Steps that no choice brings: persons, the menu of reliefs, sending. */
const ALWAYS_THERE = /^(dane\/|sposob|ulgi$|twoj|opp|podsumowanie|full)/;
/** Whoever enters the abolition relief by hand keeps what was computed before. The others tell how many entries follow. */
const LEFT_OUT = /^(_|$|abolicyjnaRecznie$)|liczba$|^ilosc$/i;

const ANNA = { pierwszeImie: 'Anna', nazwisko: 'Nowak', dataUrodzenia: '1990-01-01', PESEL: '90010112349', KodUrzedu: '1435' };
const JAN = { pierwszeImie: 'Jan', PESEL: '88010112346' };

const hashOf = (text: string) => [...text].reduce((hash, letter) => (Math.imul(hash, 31) + letter.charCodeAt(0)) | 0, 7);

/** Numbers of a household that are the same wherever it is asked for something by that name. */
const drawFor = (seed: number, name: string) => new Household(seeded(hashOf(name) + seed));

function incomeOf(household: Household, taxation: Taxation, year: TaxYear): DanePrzychody {
  const kinds = (Object.keys(incomeKinds) as Kind[]).filter((kind) => taxationOf({ typ: kind } as never, year) === taxation);
  const kind = household.pick(kinds);
  const income = new DanePrzychody(kind);
  // Until 2018 it could hold income of the scale.
  const revenue = kind === 'DPit8C' && taxation === 'scale' ? (['przychInneZrodla'] as const) : incomeKinds[kind].revenue;
  for (const member of revenue) Object.assign(income, { [member]: 5000 + Math.round(household.amount()) });
  if (kind === 'DZagranicznePIT36') income.pitzg_podwojne_opodatkowanie = household.pick([1, 2]);
  return income;
}

/** Fills in whatever pages the return has: a field of one name gets the same in every return of a seed. */
function fillIn(wizard: PlayedWizard, seed: number): void {
  const { dane } = wizard;
  const done = new Set<string>();
  for (;;) {
    const step = wizard.steps.find(({ url }) => !done.has(url!) && !ALWAYS_THERE.test(url!));
    if (!step) return;
    done.add(step.url!);
    const person: Osoba = step.props?.type ?? 'podatnik';
    if (step.url!.endsWith('pit-wz')) claim(dane, person, seed);
    const page = wizard.open(step);
    if (!page) continue;
    const { content, context } = page;
    // The entries are there already, but not what their pages ask for beside them.
    const isEntry = content.record === 'entry';
    if (!isEntry) content.open?.(context);
    const seen = new Set<string>();
    for (;;) {
      const field = page.fields.find(({ path }) => !seen.has(path));
      if (!field) break;
      const { member, path, record, row } = field;
      seen.add(path);
      const { amount, happens } = drawFor(seed, `${record === dane.sumyMalzonek ? 'malzonek' : person} ${member}`);
      const isEnabled = typeof row.enabled === 'function' ? row.enabled(context) : row.enabled !== false;
      const isKnown = !row.type || row.type === FieldTypes.CBX;
      if (record === step.props?.data || LEFT_OUT.test(member) || !isEnabled || !isKnown) continue;
      if (!happens(0.4)) continue;
      record[member] = row.type ? true : Math.round(amount() % 3000);
      if (isEntry) continue;
      content.change?.(context, path, record[member]);
      content.commit?.(context, path, record[member]);
    }
    if (!isEntry) content.save?.(context);
  }
}

/** Enters claims and debts of the sources that a person has. */
function claim(dane: DaneKreatora, person: Osoba, seed: number): void {
  const { GOSPODARCZA, ROLNA_SPECJALNA } = DaneWierzycielDluznik;
  const sums = dane.sumyOsoby(person);
  const sources = [
    [GOSPODARCZA, kindsWith('business')],
    [ROLNA_SPECJALNA, kindsWith('farm')],
  ] as const;
  for (const [typZrodla, kinds] of sources) {
    const { happens, pick } = drawFor(seed, `${person} ${typZrodla}`);
    if (!countsAny(sums, kinds) || !happens(0.5)) continue;
    const entry = new DaneWierzycielDluznik(pick(['Wierzyciel', 'Dłużnik']));
    sums.dluznikWierzycielArr.push(Object.assign(entry, { typZrodla, kwota: 1000 }));
  }
}

/** Ticks a box of the menu of reliefs, and enters what has a list. */
function tickAny(wizard: PlayedWizard, { happens, pick }: Household): string | undefined {
  const { dane } = wizard;
  const { comp, props } = wizard.steps.find(({ url }) => url === 'ulgi') ?? {};
  const boxes = (comp && wizard.open({ comp, props })?.fields.filter(({ record, row }) => record === dane && row.type)) ?? [];
  if (!boxes.length) return undefined;
  const name = happens(0.3) ? 'inne_ulgi' : pick(boxes).member;
  wizard.choose('KreatorUlgi', name, true);
  if (dane.wychowanie_dzieci) dane.dzieci.push(Object.assign(new DaneDziecko(), { podatnik_kwota: 1112.04 }));
  if (dane.darowizny) dane.darowiznyArr.push(Object.assign(new DaneDarowizny(), { cel: 1, kwotaPodatnik: 700 }));
  if (dane.cele_rehabilitacyjne)
    dane.ulgiRehabPodatnik.push(Object.assign(new DaneUlgi(), { kto_to_jest: 'podatnik', samochod: 2000 }));
  return name;
}

/** What is filed, and what is printed for those who file on paper. */
function filedBy({ dane, form }: PlayedWizard): string[] {
  const { results, sections } = printReturn(dane, { zeros: false, withoutStandingPurpose: false });
  return [...writeDeclaration(declareForm(form)).split('\n'), ...[results, ...sections].map((part) => JSON.stringify(part))];
}

test('whoever removes an income, a relief or a spouse files what somebody files who never entered it', async () => {
  vi.stubGlobal('navigator', { userAgent: '' });
  PlayedWizard.registerPages();
  for (const ask of ['confirm', 'confirmLoss'] as const) vi.spyOn(Dialogs, ask).mockResolvedValue(true);
  vi.spyOn(Dialogs, 'alert').mockResolvedValue(undefined as never);
  let filed = 0;
  for (let play = 0; play < PLAYS; play++) {
    const seed = SEED * 1e6 + play;
    const household = new Household(seeded(seed));
    const { happens, pick } = household;
    const year = pick(TAX_YEARS);
    const taxation = pick(TAXATIONS);
    const choice = pick(['income', 'income before', 'relief', ...(taxation === 'scale' ? ['spouse'] : [])]);
    const joint = taxation === 'scale' && choice !== 'spouse' && happens(0.4);
    const incomes = [incomeOf(household, taxation, year), incomeOf(household, taxation, year)];
    const enterIncomes = (dane: DaneKreatora, both: boolean) => {
      dane.przychodyPodatnik.push(incomes[0].clone(false));
      if (both) dane.przychodyMalzonek.push(incomes[1].clone(false));
    };
    const begin = (both: boolean) => {
      const dane = Object.assign(new DaneKreatora(year, 1, true), { id: 'id', sposobOpodatowania: both ? TOGETHER : ALONE });
      Object.assign(dane.podatnikDane, ANNA);
      if (both) Object.assign(dane.malzonekDane, JAN);
      return new PlayedWizard(dane);
    };

    const fresh = begin(joint);
    enterIncomes(fresh.dane, joint);
    if (!fresh.compute()) continue;
    fillIn(fresh, seed);

    const changed = begin(joint || choice === 'spouse');
    const { dane } = changed;
    let what = `play ${play}, ${year}, ${taxation}: ${choice}`;
    if (choice === 'income before') {
      const income = incomeOf(household, joint ? 'scale' : pick(TAXATIONS), year);
      dane.przychodyPodatnik.push(income);
      if (!changed.compute()) continue;
      fillIn(changed, seed + 1);
      changed.compute();
      await changed.remove('podatnik', dane.przychodyPodatnik.source[0]);
      changed.compute();
      enterIncomes(dane, joint);
      changed.compute();
      fillIn(changed, seed);
      what += ` ${income.typ}`;
    } else {
      enterIncomes(dane, joint || choice === 'spouse');
      const person = joint && happens(0.5) ? 'malzonek' : 'podatnik';
      const income = incomeOf(household, taxation, year);
      if (choice === 'income') dane.przychodyOsoby(person).push(income);
      if (!changed.compute()) continue;
      const box = choice === 'relief' && tickAny(changed, household);
      fillIn(changed, seed);
      changed.compute();
      if (choice === 'income') await changed.remove(person, dane.przychodyOsoby(person).source.at(-1)!);
      else if (choice === 'spouse') changed.choose('KreatorSposobOpodatkowania', 'sposobOpodatowania', ALONE);
      else if (box) changed.choose('KreatorUlgi', box, false);
      // The answers to questions come late.
      await new Promise((resolve) => setTimeout(resolve));
      what += ` ${choice === 'income' ? income.typ : box || ''}`;
    }
    const isComputed = fresh.compute();
    expect(changed.compute(), what).toBe(isComputed);
    if (!isComputed) continue;
    expect(filedBy(changed), what).toEqual(filedBy(fresh));
    filed++;
  }
  expect(filed).toBeGreaterThan(PLAYS / 2);
}, 0);
