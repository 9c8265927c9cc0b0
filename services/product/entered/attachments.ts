import type { FormFields } from '#model/FormFields';
import { membersOf, PROFILE, RELATIONS, RESTRUCTURING, TRANSACTIONS, UNPAID, VALUES } from '#pit/relatedParties';
import { type Asked, amounts, countryOf, type Entered, facts, join, type Row } from './rows';

type Values = FormFields & Record<string, any>;

const own = ({ who }: Asked) => (who === 'podatnik' ? 'Podatnik' : 'Malzonek');
const ticked = (form: Values, labels: Record<string, string>): Row[] =>
  Object.entries(labels).map(([name, label]) => [label, form[name] && 'tak']);

/** PIT/BR: costs of research and development, and with whom it was done. */
export function listResearch(asked: Asked): Entered[] {
  const form = asked.dane[`danePITBR${own(asked)}`];
  if (!asked.dane[`aktywnaPitBR${own(asked)}`] || !form) return [];
  const units = form.p23 && form.p25 ? Array.from({ length: Number(form.ilosc) || 0 }, (_, index) => index + 1) : [];
  return [
    {
      title: `Badania i rozwój${asked.whose}`,
      rows: [
        ...ticked(form, { p7: 'Mikro-, mały lub średni przedsiębiorca' }),
        ...amounts(form, {
          p8: 'Należności i składki',
          p9_subfield_1: '– do odliczenia',
          p10: 'Materiały i surowce',
          p11: 'Ekspertyzy, opinie i doradztwo',
          p12: 'Aparatura naukowo-badawcza',
          p15: 'Odpisy amortyzacyjne',
          p17_subfield_1: '– do odliczenia',
          p13: 'Patenty i inne prawa',
          p14_subfield_1: '– do odliczenia',
          p19: 'Koszty z lat ubiegłych',
          p22: 'Kwota do zwrotu',
        }),
        ...ticked(form, {
          p23: 'Badania naukowe',
          p24: 'Prace rozwojowe',
          p25: 'Badania podstawowe',
          p26: 'Badania stosowane',
          p27_3: 'Badania przemysłowe',
        }),
        ...units.map((unit): Row => {
          const part = (member: number) => form[`p${member}_${unit}`];
          const house = join(part(34), part(35)).replace(', ', '/');
          return [
            `Jednostka naukowa ${unit}`,
            join(
              part(28),
              [part(33) || part(36), house].filter(Boolean).join(' '),
              [part(37), part(36)].filter(Boolean).join(' '),
              part(38),
              part(32),
              part(31),
              part(30),
              countryOf(part(29)),
            ),
          ];
        }),
      ],
    },
  ];
}

/** PIT/TP: relations, and dealings with related parties. */
export function listRelatedParties(asked: Asked): Entered[] {
  const form = asked.dane[`danePITTP${own(asked)}`];
  if (!asked.dane[`aktywnaPitTP${own(asked)}`] || !form) return [];
  return [
    {
      title: `Podmioty powiązane${asked.whose}`,
      rows: [
        ...ticked(form, RELATIONS),
        ...facts(form, { p14: 'Podmioty w Polsce', p15: 'Podmioty za granicą', p16: 'Kod PKD 1', p17: 'Kod PKD 2' }),
        ...Object.entries(PROFILE).map(([name, [label, ...roles]]): Row => [label, roles[Number(form[name]) - 1]]),
        ...ticked(form, RESTRUCTURING),
        ...Object.values(TRANSACTIONS)
          .flat()
          .map((transaction): Row => {
            const { country, only, percent, value } = membersOf(transaction);
            const worth = VALUES[Number(form[value]) - 1];
            return [
              transaction.label,
              worth &&
                join(
                  `${worth} mln zł`,
                  only && form[only] && 'tylko z podmiotami powiązanymi',
                  percent && form[percent] && `${form[percent]}% przychodów`,
                  countryOf(form[country]),
                ),
            ];
          }),
        ...ticked(form, UNPAID),
      ],
    },
  ];
}
