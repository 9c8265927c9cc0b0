import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { PageContent } from '#kreator/content/PageContent';
import type { DaneWierzycielDluznik } from '#pit/DaneWierzycielDluznik';
import type { SumyPrzychody } from '#pit/SumyPrzychody';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { T } from '#texts/T';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';
import { EntryList } from '../EntryList';
import { CSVDataParser } from './CSVDataParser';

type Page = ContentContext<SumyPrzychody>;

function describe({ czyPESEL, kwota, NIP, nazwa, nrFaktury, PESEL, typ, uregulowany }: DaneWierzycielDluznik) {
  const party = [nazwa, czyPESEL === 2 ? PESEL : NIP].filter(Boolean).join(' ');
  return (
    <>
      <div>
        <b>
          {typ === 'Dłużnik' ? 'Dług' : 'Wierzytelność'}
          {party && ` wobec ${party}`}
        </b>
      </div>
      {nrFaktury && <div>Numer faktury {nrFaktury}</div>}
      <div>Kwota {ZelvoUtils.formatAmountNoWrap(kwota)}</div>
      <div>{uregulowany ? 'Zapłacone' : 'Niezapłacone'}</div>
    </>
  );
}

function Entries({ page }: { page: Page }) {
  const { data, kreator, type } = page;
  return (
    <EntryList
      entries={data.dluznikWierzycielArr.source as DaneWierzycielDluznik[]}
      icon={Icons.CASH}
      of="wierzytelności lub długu"
      addLabel="Dodaj wierzytelność"
      optional
      describe={describe}
      onAdd={() => kreator.wierzycielDluznikAdd(false, type)}
      onEdit={(entry) => kreator.wierzycielDluznikEdit(entry, type)}
      onRemove={(entry) => kreator.wierzycielDluznikRemove(entry)}
    >
      <Button modifier="outline" onClick={() => kreator.wierzycielDluznikAdd(true, type)}>
        <Icon icon={Icons.ADD} size={18} />
        Dodaj dług
      </Button>
      {!Config.NATIVE_SHELL && Config.isTablet() && <CSVDataParser page={page} />}
    </EntryList>
  );
}

function formOf({ dane }: Page): string {
  return dane.czyPIT28() ? 'PIT-28' : dane.czyPIT36L() ? 'PIT-36L' : 'PIT-36';
}

/** Claims and debts that were not paid in time: they lower and raise the tax base. */
export const badDebts: PageContent<SumyPrzychody> = {
  record: 'sumy',
  entries: ({ data }) => data.dluznikWierzycielArr,
  rows: [
    {
      heading: ({ isPodatnik }) => `Dane o wierzycielach i dłużnikach ${isPodatnik ? 'podatnika' : 'małżonka'}`,
      link: ({ dane }) => ({ label: `Więcej o PIT/WZ${dane.czyPIT28() ? 'R' : ''}`, url: T.linkPITWZ }),
    },
    {
      statement:
        'Dodaj wierzytelności lub zobowiązania wynikające z ustawy o przeciwdziałaniu opóźnieniom w transakcjach handlowych (90 dni). Przejdź dalej, jeśli nie masz takich wierzytelności lub zobowiązań.',
      when: ({ data }) => !data.dluznikWierzycielArr.length,
    },
    {
      notice: 'Wierzyciel to Ty, gdy nie zapłacił Ci kontrahent. Dłużnik to Ty, gdy sam nie zapłaciłeś.',
      style: 'info',
    },
    { draw: Entries },
    {
      block: [
        {
          heading:
            'Wartość nieodliczonych w poprzednich latach wierzytelności i zobowiązań zmniejszających podstawę obliczenia podatku',
        },
        { name: 'pitwz_nieodliczone_poprz_lata', label: (page) => `Kwota (${formOf(page)})` },
        {
          name: 'pitip_nieodliczone_poprz_lata',
          label: 'Kwota (PIT/IP)',
          when: ({ dane }) => !dane.czyPIT28(),
        },
      ],
      from: '2021',
    },
  ],
};

export class KreatorPITWZPodsumowanie extends BaseKreatorPage {
  override readonly content = badDebts;

  /** Whoever has none goes on. */
  override isForwardQuiet(): boolean {
    return false;
  }
}
