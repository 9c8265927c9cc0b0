import { positive, total } from './amounts';
import type { advancesPaid } from './balance';
import { ordinaryRightsIncome } from './ipBox';
import { deferredIncome, exemptIncome } from './newBusiness';
import type { Revenue, Source } from './revenue';
import type { Person, Settlement } from './Settlement';
import { type Lines, sumOf, type TableRow } from './Sheet';

/** What the printed return calls the sources. One without a name does not compile. */
const NAMES: Record<Source, string> = {
  StosunekPracy: 'Praca',
  EmerytKrajowe: 'Emerytury i renty',
  DzialOsobista: 'Działalność wykonywana osobiście',
  PrawaAutor: 'Prawa autorskie',
  InneZrodla: 'Inne źródła',
  DzialGosp: 'Działalność gospodarcza',
  SpecjalnaRolna: 'Działy specjalne',
  Najem: 'Najem',
  Nierej: 'Działalność nierejestrowana',
  Zbycie: 'Sprzedaż rzeczy',
  PrzetwProdukty: 'Sprzedaż przetworzonych produktów',
};

interface Brought {
  revenues: readonly Revenue[];
  /** What each source brought; a loss is below 0. */
  results: Partial<Record<Source, number>>;
  /** What the person paid in advance, by source. */
  paid: ReturnType<typeof advancesPaid>;
}

/** Completes the results with what a business brings beside its revenue and costs, and writes the table of all sources. */
export function settleSources(settlement: Settlement, person: Person, { revenues, results, paid }: Brought): void {
  const { sheet } = settlement;
  const lines: Lines = [
    ['Przychód po odjęciu kosztów', results.DzialGosp ?? 0],
    ['20% dochodu z roku zwolnienia', deferredIncome(settlement, person)],
    ['Dochód z kwalifikowanych praw', ordinaryRightsIncome(settlement, person)],
  ];
  if (!settlement.dane.czyPIT36L()) lines.push(['Dochód wolny od podatku', -exemptIncome(settlement, person, sumOf(lines))]);
  results.DzialGosp = sumOf(lines);

  const rows = (Object.keys(NAMES) as Source[]).map((source): TableRow => {
    const ofSource = revenues.filter((revenue) => revenue.source === source);
    const sum = (member: 'revenue' | 'cost' | 'advance') => total(ofSource.map((revenue) => revenue[member]));
    const result = results[source] ?? 0;
    const advance = sum('advance') + (paid[source as keyof typeof paid] ?? 0);
    return [
      NAMES[source],
      { revenue: sum('revenue'), cost: sum('cost'), income: positive(result), loss: positive(-result), advance },
    ];
  });
  sheet.table(`Dochody${person.whose}`, [...rows, ['Zaliczki bez płatnika', { advance: paid.other }]], {
    revenue: total(revenues.map(({ revenue }) => revenue)),
    cost: total(revenues.map(({ cost }) => cost)),
    income: total(Object.values(results).map(positive)),
    loss: total(Object.values(results).map((result) => positive(-result))),
    advance: total(revenues.map(({ advance }) => advance)) + total(Object.values(paid)),
  });
  sheet.adjust(`Działalność gospodarcza${person.whose}`, lines, [
    results.DzialGosp < 0 ? 'Strata z działalności' : 'Dochód z działalności',
    results.DzialGosp,
  ]);
}
