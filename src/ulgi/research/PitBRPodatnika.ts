/*
 * Collects research costs and caps each deduction at a share of its costs that depends on the
 * year, the kind of cost and box p7. While the user types, only the total and the box answers are
 * recomputed; opening, committing a field and saving also lower deductions that are too high. The
 * set page.asked carries the names of lowered deductions from lowerDeductions to the rows, where
 * they make the notice appear.
 */
import { FieldTypes } from '#fields/FieldTypes';
import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { ContentRow, PageContent } from '#kreator/content/PageContent';
import { RESEARCH_DEDUCTIONS, researchShare } from '#pit/researchDeductions';
import { zaokr } from '#pit/rounding';
import { ObjectUtil } from '#util/ObjectUtil';
import { tellBoxes } from '../officialForm';

type Page = ContentContext<Record<string, any>>;
type Row = ContentRow<Record<string, any>>;

/**
 * A member that is still undefined compares as false, so its row stays hidden until there are
 * costs.
 */
const isAboveZero = (name: string) => (page: Page) => page.data[name] > 0;

/**
 * Every help text ends in the same word, added here, so callers stop at the citation.
 */
const costRow = (name: string, label: string, help: string): Row => ({ name, label, help: `${help} ustawy` });

/** The notice stands there until the deduction is entered anew. */
const deductionRows = (name: (typeof RESEARCH_DEDUCTIONS)[number]['name'], label: string, law: string): Row[] => {
  // The name's type is drawn from this very table, so the search finds an entry.
  const { kind, sum } = RESEARCH_DEDUCTIONS.find((deduction) => deduction.name === name)!;
  return [
    {
      name,
      label,
      help: `Kwota podlegająca odliczeniu na podstawie art. 26e ust. 7 ${law} ustawy`,
      when: isAboveZero(sum),
    },
    {
      // Worked out on each drawing, so the percentage follows when p7 is ticked or cleared.
      notice: ({ data, rok }) => `Kwota odliczenia nie może przekroczyć ${researchShare(rok, kind, data.p7)}% kwoty kosztów.`,
      style: 'warning',
      // The second condition takes the notice away together with the deduction's own row once the
      // costs are gone.
      when: ({ asked, data }) => asked.has(name) && data[sum] > 0,
    },
  ];
};

const box = (name: string, label: string): Row => ({ name, type: FieldTypes.CBX, label });

/** What follows from the entries. */
function compute({ data }: Page): void {
  // Leaves out p8 and p13, which have deductions of their own: patents of 100 alone leave p16 at
  // 0.
  data.p16 = zaokr(ObjectUtil.summary(data, 'p10', 'p11', 'p12', 'p15'));
  tellBoxes(data, ['p7', 'p23', 'p24']);
}

/** Lowers deductions to what the law allows. Not while costs are being typed: their first digits allow little. */
function lowerDeductions(page: Page, changed?: string): void {
  const { asked, data, rok } = page;
  // Comes first because p16 is itself the base of a deduction. Costs of 800 and 200 make it 1000,
  // and at 30% the cap is 300; an outdated total would give a wrong cap.
  compute(page);
  for (const { kind, name, sum } of RESEARCH_DEDUCTIONS) {
    // Empty costs count as 0, so a deduction without costs drops to 0, as does one whose share is
    // 0. Multiplying by whole percents before dividing and rounding keeps small amounts exact: 3
    // at 30% allows an entered 0.9.
    const most = zaokr(((Number(data[sum]) || 0) * researchShare(rok, kind, data.p7)) / 100);
    // A deduction that was never entered is undefined, compares as false and is not filled in.
    if (data[name] > most) {
      data[name] = most;
      asked.add(name);
    } else if (changed === name) {
      // Only an acceptable entry in the deduction itself withdraws the notice. Committing a cost
      // or p7 leaves it standing, so the user still learns why the amount changed.
      asked.delete(name);
    }
  }
}

/** The attachment PIT/BR: costs of research and development, and what of them is deducted. */
export const researchCosts: PageContent<Record<string, any>> = {
  record: 'entry',
  rows: [
    { heading: ({ isPodatnik }) => `PIT/BR ${isPodatnik ? 'podatnika' : 'małżonka'}` },
    box('p7', 'Podatnik jest mikroprzedsiębiorcą, małym lub średnim przedsiębiorcą'),
    costRow(
      'p8',
      'Koszty dotyczące należności i składek',
      'Koszty kwalifikowane dotyczące należności i składek, o których mowa w art. 26e ust. 2 pkt 1',
    ),
    ...deductionRows('p9_subfield_1', 'Kwota podlegająca odliczeniu', 'pkt 1 i pkt 2 lit. a'),
    costRow(
      'p10',
      'Koszty nabycia materiałów i surowców',
      'Koszty kwalifikowane dotyczące nabycia materiałów i surowców, o których mowa w art. 26e ust. 2 pkt 2',
    ),
    costRow(
      'p11',
      'Koszty m.in. ekspertyz, opinii, usług doradczych',
      'Koszty kwalifikowane dotyczące m.in. ekspertyz, opinii, usług doradczych, o których mowa w art. 26e ust. 2 pkt 3',
    ),
    costRow(
      'p12',
      'Koszty odpłatnego korzystania z aparatury naukowo-badawczej',
      'Koszty kwalifikowane dotyczące odpłatnego korzystania z aparatury naukowo-badawczej, o których mowa w art. 26e ust. 2 pkt 4',
    ),
    {
      block: [
        costRow(
          'p13',
          'Koszty uzyskania i utrzymania patentu, prawa ochronnego na wzór użytkowy, prawa z rejestracji wzoru przemysłowego',
          'Koszty kwalifikowane dotyczące uzyskania i utrzymania patentu, prawa ochronnego na wzór użytkowy, prawa z rejestracji wzoru przemysłowego, o których mowa w art. 26e ust. 2 pkt 5',
        ),
        { block: deductionRows('p14_subfield_1', 'Kwota podlegająca odliczeniu', 'pkt 1'), when: ({ data }) => data.p7 },
      ],
      from: '2017',
    },
    costRow(
      'p15',
      'Koszty odpisów amortyzacyjnych',
      'Koszty kwalifikowane dotyczące odpisów amortyzacyjnych, o których mowa w art. 26e ust. 3',
    ),
    {
      name: 'p16',
      label: 'Razem koszty kwalifikowane',
      help: 'Razem koszty kwalifikowane, o których mowa w art. 26e ust. 2 pkt 2-4 i ust. 3 ustawy',
      enabled: false,
      when: isAboveZero('p16'),
    },
    ...deductionRows('p17_subfield_1', 'Kwota podlegająca odliczeniu', 'pkt 1 i pkt 2 lit. b'),
    {
      block: [
        costRow(
          'p19',
          'Kwota kosztów pozostała do odliczenia z poprzednich lat',
          'Kwota kosztów kwalifikowanych pozostała do odliczenia z poprzednich lat, na podstawie art. 26e ust. 8',
        ),
        costRow('p22', 'Kwota do zwrotu', 'Zwrot na podstawie art. 26ea'),
      ],
      from: '2017',
    },
    { heading: 'RODZAJE DZIAŁALNOŚCI BADAWCZO-ROZWOJOWEJ' },
    box('p23', 'Badania naukowe'),
    box('p24', 'Prace rozwojowe'),
    {
      block: [
        { heading: 'RODZAJE PROWADZONYCH BADAŃ NAUKOWYCH' },
        box('p25', 'Badania podstawowe'),
        box('p26', 'Badania stosowane'),
        box('p27_3', 'Badania przemysłowe'),
      ],
      when: ({ data }) => data.p23,
    },
  ],
  // No name is passed, so a stored deduction above its cap is lowered without any notice being
  // withdrawn.
  open: (page) => lowerDeductions(page),
  change: compute,
  commit(page, name) {
    // The name tells which field was finished, which lowerDeductions needs to withdraw that
    // field's notice.
    lowerDeductions(page, name);
    // Lowering writes to the record behind the field, so the page is drawn again to show the new
    // amount and its notice.
    page.refresh();
  },
  // Repeats the cap for changes that reached the record without a commit.
  save: (page) => lowerDeductions(page),
};

export class PitBRPodatnika extends BaseKreatorPage {
  override readonly content = researchCosts;
}
