import { FieldTypes } from '#fields/FieldTypes';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { PageContent } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { limitsOf } from '#pit/limits';
import { Stale } from '#pit/Stale';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { FormErrorVO } from '#ui/FormErrorVO';
import { KreatorPrzychody } from './KreatorPrzychody';

type Page = ContentContext<DanePrzychody>;

const zlote = (amount: number) => ZelvoUtils.formatAmountNoWrap(amount);
/** The limit is one of each month. */
const yearlyLimit = ({ rok }: Page) => 12 * Stale.limitDzialalnoscNierejestr(rok);
const isAboveLimit = (page: Page) => page.data.przychNierej > yearlyLimit(page);

function monthlyLimit({ rok }: Page): string {
  const { limitDzialalnoscNierejestr: first, limitDzialalnoscNierejestrOdLipca: second } = limitsOf(rok);
  return second ? `${zlote(first)} (od lipca ${zlote(second)})` : zlote(first);
}

/** Small sales of a person without a registered business. */
export const unregisteredActivity: PageContent<DanePrzychody> = {
  record: 'entry',
  rows: [
    { heading: 'Działalność nierejestrowana, określona w art. 20 ust. 1ba ustawy' },
    {
      notice: (page) =>
        `Uwaga - miesięczne kwoty przychodu dla działalności nierejestrowanej nie mogą przekraczać ${monthlyLimit(page)}. Od dnia przekroczenia to działalność gospodarcza: dodaj ją osobno.`,
      style: 'info',
    },
    {
      name: 'przychNierejAcceptLimit',
      type: FieldTypes.CBX,
      label: 'Potwierdzam, że wpisuję tylko przychód w granicach miesięcznego limitu',
      required: true,
      from: '2023',
    },
    {
      block: [
        { name: 'przychNierej', label: 'Przychód z działalności nierejestrowanej' },
        { name: 'kosztNierej', label: 'Koszt' },
        {
          notice: (page) => `Miesięczne limity przychodu dają razem w roku ${zlote(yearlyLimit(page))}`,
          style: 'warning',
          when: isAboveLimit,
        },
      ],
      when: ({ data, rok }) => rok < '2023' || data.przychNierejAcceptLimit,
    },
  ],
  change({ data }, name, value) {
    if (name === 'przychNierejAcceptLimit' && !value) Object.assign(data, { przychNierej: 0, kosztNierej: 0 });
  },
  check: (page) =>
    isAboveLimit(page)
      ? [
          new FormErrorVO(
            `Kwota przychodu jest wyższa niż suma miesięcznych limitów: ${zlote(yearlyLimit(page))}`,
            'przychNierej',
          ),
        ]
      : [],
};

export class DNierejestrowana extends KreatorPrzychody {
  override readonly content = unregisteredActivity;
}
