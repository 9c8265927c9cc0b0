import { FieldTypes } from '#fields/FieldTypes';
import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { ContentRow, PageContent } from '#kreator/content/PageContent';
import { findPage } from '#kreator/pages';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { T } from '#texts/T';
import { HelpIcon } from '#ui/HelpIcon';
import { checkExemptions, clearUnchosen, exemptionRows } from './exemptions';
import { businessReliefs, otherAmounts, otherDeductions, otherReliefs, type Relief, reliefs } from './reliefs';

type Page = ContentContext<DaneKreatora>;
type Row = ContentRow<DaneKreatora>;

const labelOf = ({ label }: Relief, { dane }: Page) => (typeof label === 'function' ? label(dane) : label);
const isDue = ({ from = '', when }: Relief, { dane, rok }: Page) => from <= rok && (!when || when(dane));
/** A box that is ticked stays, so that it can be cleared. */
const isOffered = (relief: Relief, page: Page) => page.dane[relief.name] || (findPage(relief.page) && isDue(relief, page));

function rowOf(relief: Relief): Row {
  const { link, name } = relief;
  return {
    name,
    type: FieldTypes.CBX,
    label: (page) => labelOf(relief, page),
    props: { rightItem: link && <HelpIcon {...link} /> },
    when: (page) => isOffered(relief, page),
  };
}

/** What the return may deduct and the wizard does not ask for yet. */
function findMissing(page: Page): string[] {
  return [...reliefs, ...businessReliefs, otherReliefs]
    .filter((relief) => !isOffered(relief, page) && isDue(relief, page))
    .map((relief) => relief.title ?? labelOf(relief, page));
}

/** Reliefs that one can choose, each with a step of its own. */
export const reliefMenu: PageContent<DaneKreatora> = {
  rows: [
    {
      notice: ({ dane }) => (dane.dzieci.source.some(({ twojEpit }) => twojEpit) ? T.twojEpitUlgiInfo : T.twojEpitUlgiInfo2),
      style: 'info',
      when: ({ dane }) => dane.twojEpitResult,
    },
    { heading: 'Ulgi i odliczenia', link: { label: 'Więcej o ulgach i odliczeniach', url: T.linkUlgiIOdliczenia } },
    ...reliefs.map(rowOf),
    {
      notice: 'Składki na związki zawodowe z PIT-11 odliczymy bez Twojego udziału. Zmienisz je w danych przychodów.',
      style: 'info',
      when: ({ dane }) => [dane.sumyPodatnik, dane.sumyMalzonek].some((sums) => sums.odliczenieSkladkiCzlonkowskiePIT11 > 0),
    },
    {
      block: [
        {
          name: 'odliczeniaDzialGospRazem',
          type: FieldTypes.CBX,
          label: 'Odliczenia od dochodu dla działalności gospodarczej',
        },
        { block: businessReliefs.map(rowOf), when: ({ dane }) => dane.odliczeniaDzialGospRazem },
      ],
      when: (page) => businessReliefs.some((relief) => isOffered(relief, page)),
    },
    { block: exemptionRows, from: '2022' },
    rowOf(otherReliefs),
    { notice: 'Jeśli nie masz żadnej ulgi do odliczenia po prostu kliknij Dalej', style: 'info' },
    {
      statement: (page) => `Tych ulg jeszcze tu nie odliczysz: ${findMissing(page).join('; ')}.`,
      when: (page) => findMissing(page).length,
    },
  ],
  open: ({ dane }) => {
    dane.kwotaPoczatkowaPodatku ||= dane.doZaplatyZwrotu();
    alignFlags(dane);
  },
  change: ({ dane }, name, value) => {
    if (name === 'oblicz85528Recznie' && value) clearUnchosen(dane);
    if (value) return;
    dane.zerujOdliczenia(name);
    clearAmounts(dane, name);
  },
  check: (page) => (page.rok < '2022' ? [] : checkExemptions(page)),
};

/** Brings the flags of the deductions that have a page of their own in line with the amounts that are there. */
function alignFlags(dane: DaneKreatora): void {
  for (const { amount, flag, group } of otherDeductions) {
    if (dane.sumyPodatnik[amount] > 0) dane[group] = true;
    else dane[flag] = false;
    if (dane.sumyMalzonek[amount] > 0) dane[group] = dane[`${flag}Malzonek`] = true;
  }
}

/** An amount that no page shows any more must not lower the tax. */
function clearAmounts({ sumyMalzonek, sumyPodatnik }: DaneKreatora, name: string): void {
  const amounts = name === 'ulga_ikze' ? (['ikze'] as const) : name === 'inne_ulgi' ? otherAmounts : [];
  for (const sums of [sumyPodatnik, sumyMalzonek]) for (const amount of amounts) sums[amount] = 0;
}

export class KreatorUlgi extends BaseKreatorPage {
  override readonly content = reliefMenu;
}
