import { FieldTypes } from '#fields/FieldTypes';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { MemberName } from '#kreator/content/FieldName';
import type { ContentRow } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { rentLimit, SHARED_RENT_LIMIT } from '#pit/rentLimit';
import { Stale } from '#pit/Stale';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import type { Period } from '#settings/taxYears';
import { T } from '#texts/T';
import { format } from '#util/format';
import { MathUtil } from '#util/MathUtil';
import { rateFields } from './rateFields';

type Page = ContentContext<DanePrzychody>;
type Row = ContentRow<DanePrzychody>;
type Member = MemberName<DanePrzychody>;

/** A rate as members spell it, as people write it, and the tax years that have it. */
interface Rate<Name> extends Period {
  member: Name;
  label: string;
  help?: string | ((page: Page) => string);
}

type CommonRate = '3' | '55' | '85' | '10' | '12' | '14' | '15' | '17' | '20';
const TWO_STEPS = '85125';
/** The first tax year in which business revenue above the limit has the higher rate. */
const TWO_STEPS_OF_BUSINESS = '2021';

const helpOnSteps = ({ rok }: Page) =>
  format(T.helpRyczalt85125, ZelvoUtils.formatAmountNoWrap(Stale.limitNajemRyczalt85(rok), 0));

const RATES: readonly Rate<CommonRate | typeof TWO_STEPS>[] = [
  { member: '3', label: '3%' },
  { member: '55', label: '5,5%' },
  { member: '85', label: '8,5%', help: T.helpRyczalt85 },
  { member: TWO_STEPS, label: '8,5% -> 12,5%', from: TWO_STEPS_OF_BUSINESS, help: helpOnSteps },
  { member: '10', label: '10%' },
  { member: '12', label: '12%', from: '2022' },
  { member: '14', label: '14%', from: '2022' },
  { member: '15', label: '15%', from: '2021' },
  { member: '17', label: '17%' },
  { member: '20', label: '20%', to: '2020' },
];

/** Revenue under art. 17 is split by the person: nothing counts it against the limit. */
const ART_17_RATES: readonly Rate<CommonRate | '125'>[] = RATES.map(({ member, ...rate }) =>
  member === TWO_STEPS
    ? { ...rate, member: '125', label: '12,5%', help: T.helpPIT28_85_art17 }
    : { ...rate, member, help: member === '85' ? T.helpPIT28_85_art17 : undefined },
);

/** Amounts by rate, of the entry's members with that prefix. */
export const revenueRow = (prefix: 'dzial_' | 's_dzial_'): Row =>
  rateFields(RATES.map(({ member, ...row }) => ({ ...row, name: `${prefix}${member}` })));

/** Few have revenue under art. 17: its amounts come with a box, and go with it. */
export function art17(prefix: 'art17_' | 's_art17_') {
  const fields = ART_17_RATES.map(({ member, ...row }) => ({ ...row, name: `${prefix}${member}` as const }));
  const rows: Row[] = [
    { name: 'cbxArt17', type: FieldTypes.CBX, label: 'Chcę wpisać przychody z art. 17' },
    { block: [{ heading: 'Przychody z art. 17' }, rateFields(fields)], when: ({ data }) => data.cbxArt17 },
  ];
  const open = ({ data }: Page) => {
    data.cbxArt17 = fields.some(({ name }) => data[name]);
  };
  const save = ({ data }: Page) => {
    if (!data.cbxArt17) for (const { name } of fields) Object.assign(data, { [name]: 0 });
  };
  return { rows, open, save };
}

/** For those who knew the attachment. */
export const noAttachment: Row = {
  notice:
    'Dla deklaracji PIT-28 dla rozliczeń od 2019 roku został usunięty załącznik PIT-28/A przez Ministerstwo Finansów. Kwoty przychodów znajdują się na druku PIT-28 w części C.',
  style: 'info',
  from: '2019',
};

/** Tells how revenue above the limit is taxed; `source` names it in the genitive. */
export function aboveLimit(name: Member, source: string): Row {
  const isRent = name === 'najem_85';
  // Of a partnership the amounts of all partners are entered.
  const share = ({ udzialy }: DanePrzychody) => (name === 's_dzial_85125' ? Number(udzialy ?? 0) / 100 : 1);
  const limit = ({ dane, sumy }: Page) => (isRent ? rentLimit(sumy, dane.Rok!) : Stale.limitNajemRyczalt85(dane.Rok!));
  const excess = (page: Page) => MathUtil.round(Number(page.data[name] ?? 0) * share(page.data) - limit(page));
  return {
    notice: (page) =>
      `Suma przychodów ${source} do ${ZelvoUtils.formatAmountNoWrap(limit(page))} będzie opodatkowana wg stawki 8,5%. Nadwyżka (${ZelvoUtils.formatAmountNoWrap(excess(page))}) zostanie opodatkowana wg stawki 12,5%.`,
    style: 'info',
    from: isRent ? SHARED_RENT_LIMIT.from : TWO_STEPS_OF_BUSINESS,
    when: (page) => excess(page) > 0,
  };
}
