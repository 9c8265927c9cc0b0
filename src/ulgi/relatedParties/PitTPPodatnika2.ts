/*
 * Turns the table of transaction kinds into rows that unfold once a value is chosen, and keeps the
 * record in step with them. Opening gives each kind the empty choice and tells the boxes, changes
 * tell them again, check looks at one kind alone, and save strips the kinds that have no value.
 * The member names come from membersOf throughout, so rows, check and clean-up agree on them.
 */
import { FieldTypes } from '#fields/FieldTypes';
import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { ContentRow, PageContent } from '#kreator/content/PageContent';
import { membersOf, TRANSACTIONS as SECTIONS, type Transaction, UNPAID, VALUES } from '#pit/relatedParties';
import { Config } from '#settings/Config';
import { tellBoxes } from '../officialForm';
import { choiceOf, NOTHING } from './choices';

type Page = ContentContext<Record<string, any>>;
type Row = ContentRow<Record<string, any>>;

/**
 * Loses the headings but keeps the table's order, on which OTHER_PAID relies: it has to stay the
 * last entry.
 */
const TRANSACTIONS = Object.values(SECTIONS).flat();
/** The only kind of which the share and the country are missed. */
const OTHER_PAID = TRANSACTIONS.at(-1)!;

/**
 * Kinds without an "only" member get neither that box nor the share, just the country.
 */
function transactionRow(transaction: Transaction): Row {
  const { country, only, percent, value } = membersOf(transaction);
  const details: Row[] = only
    ? [
        {
          name: only,
          type: FieldTypes.CBX,
          label: 'Transakcje / inne zdarzenia zachodziły wyłącznie z podmiotami powiązanymi',
        },
        { name: percent, label: 'Procentowy udział w przychodach', props: { integer: true } },
      ]
    : [];
  return {
    group: transaction.label,
    name: value,
    rows: [
      choiceOf(value, 'Wartość transakcji (w mln zł)', VALUES),
      {
        block: [
          ...details,
          { name: country, type: FieldTypes.KRAJ, label: () => (Config.HUAWEI_APP_GALLERY ? 'Kraj/region' : 'Kraj') },
        ],
        // The answers have ids from '1' upwards and the empty choice is '', so the value itself
        // serves as the condition.
        when: ({ data }: Page) => data[value],
      },
    ],
  };
}

function tellAnswers({ data }: Page): void {
  tellBoxes(data, Object.keys(UNPAID));
  // The box of a paid kind is told only while that kind has a value; otherwise a no would be
  // recorded for a transaction that did not happen.
  for (const { only, value } of TRANSACTIONS.map(membersOf)) if (only && data[value]) tellBoxes(data, [only]);
}

/** The attachment PIT/TP: what the taxpayer bought from related parties and sold to them. */
export const transactions: PageContent<Record<string, any>> = {
  record: 'entry',
  rows: [
    ...Object.entries(SECTIONS).flatMap(([heading, kinds]): Row[] => [{ heading }, ...kinds.map(transactionRow)]),
    { heading: 'F.6. Inne' },
    ...Object.entries(UNPAID).map(([name, label]): Row => ({ name, type: FieldTypes.CBX, label })),
  ],
  open(page) {
    // Also restores the empty choice for kinds that an earlier save deleted.
    for (const { value } of TRANSACTIONS.map(membersOf)) page.data[value] ??= NOTHING;
    tellAnswers(page);
  },
  change: tellAnswers,
  check({ data }) {
    const { country, percent, value } = membersOf(OTHER_PAID);
    // Number makes an empty share and a share of 0 equally missing: value '1' with country 'DE'
    // and share 0 is refused, with share 10 it passes.
    const isMissing = data[value] && !(Number(data[percent!]) && data[country]);
    return isMissing ? [`${OTHER_PAID.label} - dokończ wypełnianie pola`] : [];
  },
  save({ data }) {
    // A kind of transaction without a value did not happen.
    for (const members of TRANSACTIONS.map(membersOf)) {
      // The value is among the deleted members, so even the empty choice set on opening
      // disappears.
      if (!data[members.value]) for (const name of Object.values(members)) delete data[name];
    }
  },
};

export class PitTPPodatnika2 extends BaseKreatorPage {
  override readonly content = transactions;
}
