import { FieldTypes } from '#fields/FieldTypes';
import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { FieldName } from '#kreator/content/FieldName';
import type { ContentRow, GroupRow, PageContent, Remark } from '#kreator/content/PageContent';
import type { SumyPrzychody } from '#pit/SumyPrzychody';
import { sumIncomeOfRights } from '#pit/sumIncomeOfRights';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { deployment } from '#settings/deployment';
import { T } from '#texts/T';
import { typedEntries } from '#util/typedEntries';
import { yearList } from './yearList';

type Page = ContentContext<SumyPrzychody>;
type Name = FieldName<SumyPrzychody>;

/** The first year that counts. */
const FIRST_YEAR = 2015;

const RIGHTS: Partial<Record<Name, string | ((page: Page) => string)>> = {
  liczba_patentow_ip_box: 'Patent',
  prawo_ochronne_ip_box: 'Prawo ochronne na wzór użytkowy',
  prawo_rejestracja_ip_box: 'Prawo z rejestracji wzoru przemysłowego',
  prawo_rejestracja_topografia_ip_box: 'Prawo z rejestracji topografii układu scalonego',
  dodatkowe_prawo_ip_box: 'Dodatkowe prawo ochronne dla patentu na produkt leczniczy lub produkt ochrony roślin',
  prawo_lecznictwo_ip_box:
    'Prawo z rejestracji produktu leczniczego i produktu leczniczego weterynaryjnego dopuszczonych do obrotu',
  wylaczne_prawo_ip_box: ({ rok }) =>
    `Wyłączne prawo, o którym mowa w ustawie z dnia 26 czerwca 2003 r. o ochronie prawnej odmiany roślin ${rok <= '2020' ? '(Dz. U. z 2018 r. poz. 432)' : '(Dz. U. z 2021 r. poz. 213)'}`,
  autorskie_prawo_ip_box: 'Autorskie prawo do programu komputerowego',
  ekspektatywa_ip_box: 'Ekspektatywa',
};

const amounts = (labels: Partial<Record<Name, string>>): ContentRow<SumyPrzychody>[] =>
  typedEntries(labels).map(([name, label]) => ({ name, label }));

/** Investments in economic zones, and since 2018 new ones anywhere. */
const exemptRows: ContentRow<SumyPrzychody>[] = (['63a', '63b'] as const).map((item) => ({
  block: [
    {
      name: `dochod_${item}_ip_box`,
      label: `Kwalifikowany dochód z kwalifikowanych praw obliczony zgodnie z art. 30ca ust. 4 ustawy, zwolniony od podatku na podstawie art. 21 ust. 1 pkt ${item} ustawy`,
    },
    {
      name: `dochNiepod5IPBoxZwol${item}`,
      label: `Dochód z kwalifikowanych praw niepodlegający opodatkowaniu stawką 5%, o której mowa w art. 30ca ust. 1 ustawy, zwolniony od podatku na podstawie art. 21 ust. 1 pkt ${item} ustawy`,
    },
  ],
  when: ({ dane }) => item === '63b' || !dane.czyPIT36L(),
}));

const taxRows: ContentRow<SumyPrzychody>[] = [
  { name: 'doliczenia_do_podatku_ip_box', label: 'Doliczenia do podatku', props: { integer: true } },
  { name: 'odliczenia_od_podatku_ip_box', label: 'Odliczenia od podatku', props: { integer: true } },
];

/** Who comes back to the page finds its groups as they were left. */
const staysAsLeft = (group: number): Pick<GroupRow<SumyPrzychody>, 'closed' | 'toggle'> => ({
  closed: ({ data }) => Boolean(data._closedGroups?.has(group)),
  toggle({ data }, closed) {
    data._closedGroups ??= new Set();
    data._closedGroups[closed ? 'add' : 'delete'](group);
  },
});

/** The return's flag of the person's exemption for new businesses, of which the sums hold a copy. */
const exemptionOf = ({ isPodatnik }: Page) =>
  isPodatnik ? 'zwolnienie_z_podatku_dochodowego_akt_rok' : 'malzonek_zwolnienie_z_podatku_dochodowego_akt_rok';

/** Tax is due on what the person divides into the two kinds of income: what he leaves out would be free of it. */
function askAboutRest({ data }: Page): Remark<SumyPrzychody>[] {
  const income =
    data.przychody_z_kwalifikowanych_praw_ip_box -
    data.koszty_z_kwalifikowanych_praw_ip_box -
    (Number(data.odliczeniePITIPBR) || 0);
  const divided = data.dochod_z_kwalifikowanych_praw_ip_box + (Number(data.dzialGosp.dochNiepod5IPBox) || 0);
  // People may round.
  if (income - divided < 1) return [];
  const [earned, told] = [income, divided].map((amount) => ZelvoUtils.formatAmountNoWrap(amount));
  const question = `Z przychodów i kosztów wynika dochód ${earned}, a jako kwalifikowany i niepodlegający stawce 5% podano razem ${told}. Od reszty nie policzymy podatku. Czy wrócić do modyfikacji danych?`;
  return [{ id: 'rest', question, field: 'dochod_z_kwalifikowanych_praw_ip_box' }];
}

/** Income from rights of intellectual property, which is taxed at 5%. */
export const ipBox: PageContent<SumyPrzychody> = {
  record: 'sumy',
  rows: [
    {
      heading: ({ isPodatnik }) => `IP Box ${isPodatnik ? 'podatnika' : 'małżonka'}`,
      link: { label: 'Więcej o IP Box', title: `Czytaj na ${deployment.sites.zelvoName}: IP Box`, url: T.linkIPBOX },
    },
    {
      notice: T.polaMogaZostacPuste,
      style: 'info',
      // The exemption of new businesses brings this page, too.
      when: ({ dane, isPodatnik }) => !(isPodatnik ? dane.aktywnaPitIPPodatnik : dane.aktywnaPitIPMalzonek),
    },
    {
      group:
        '1. Dane dotyczące kwalifikowanych praw własności intelektualnej, w tym ekspektatyw ich uzyskania, zwanych "Kwalifikowanymi prawami"',
      ...staysAsLeft(1),
      rows: [
        { heading: 'Rodzaj kwalifikowanego prawa:' },
        ...typedEntries(RIGHTS).map(([name, label]) => ({ name, label, props: { integer: true } })),
      ],
    },
    {
      group:
        '2. Dane dotyczące łącznych przychodów, kosztów uzyskania przychodów, dochodów i strat uzyskanych z kwalifikowanych praw',
      ...staysAsLeft(2),
      rows: [
        {
          notice:
            'Tych przychodów i kosztów nie wpisuj drugi raz na stronie działalności. Podatek 5% liczymy od dochodu kwalifikowanego, który wpiszesz, już po odliczeniu kosztów badań i rozwoju. Dochód niepodlegający tej stawce doliczymy do działalności.',
          style: 'info',
        },
        {
          name: 'dochod_z_kwalifikowanego_prawa_ip_box',
          type: FieldTypes.CBX,
          label:
            'Kwalifikowany dochód z kwalifikowanego prawa obliczany jest dla tego samego rodzaju produktu lub usługi lub dla tej samej grupy produktów lub usług',
        },
        ...amounts({
          przychody_z_kwalifikowanych_praw_ip_box: 'Przychody z kwalifikowanych praw',
          koszty_z_kwalifikowanych_praw_ip_box: 'Koszty uzyskania przychodu związane z kwalifikowanymi prawami',
        }),
        {
          name: 'dochody_z_praw_kwalifikowanych',
          label: 'Dochody z kwalifikowanych praw',
          enabled: ({ data }: Page) => !data.dochody_z_praw_kwalifikowanych_auto,
          from: '2023',
        },
        {
          name: 'dochody_z_praw_kwalifikowanych_auto',
          type: FieldTypes.CBX,
          label: 'Oblicz automatycznie dochody z kwalifikowanych praw',
          from: '2023',
        },
        {
          name: 'odliczeniePITIPBR',
          label: 'Odliczenie zmniejszające dochód z tytułu działalności badawczo-rozwojowej',
          from: '2022',
        },
        {
          name: 'dochod_z_kwalifikowanych_praw_ip_box',
          label: 'Kwalifikowany dochód (dochody) z kwalifikowanych praw obliczony (obliczone) zgodnie z art. 30ca ust. 4 ustawy',
          help: 'Dochód × (własne koszty badań i rozwoju + koszty niepowiązanych podwykonawców) × 1,3 ÷ (te koszty + podwykonawcy powiązani + zakup praw), najwyżej cały dochód. Resztę wpisz niżej.',
        },
        ...amounts({
          'dzialGosp.dochNiepod5IPBox':
            'Dochód z kwalifikowanych praw niepodlegający opodatkowaniu stawką 5%, o której mowa w art. 30ca ust. 1 ustawy',
          strata_z_praw_ip_box: 'Strata (straty) z kwalifikowanych praw poniesiona (-e) w bieżącym roku podatkowym',
        }),
      ],
    },
    {
      group: '3. Dane dotyczące zwolnienia na podstawie art. 44 ust. 7a ustawy',
      ...staysAsLeft(3),
      rows: [
        {
          heading:
            'Dochody z kwalifikowanych praw opodatkowane oraz nieopodatkowane stawką 5%, o której mowa w art. 30ca ust. 1 ustawy',
        },
        {
          name: 'dochod_5_proc_ip_box',
          label:
            'Kwalifikowany dochód z kwalifikowanych praw podlegający opodatkowaniu stawką 5%, który korzysta ze zwolnienia na podstawie art. 44 ust. 7a ustawy',
        },
        {
          name: 'zwolnienie_z_podatku_dochodowego_akt_rok',
          type: FieldTypes.CBX,
          label: ({ isPodatnik, rok }: Page) =>
            `${isPodatnik ? 'Podatnik' : 'Małżonek'} korzystał w ${rok} roku ze zwolnienia na podst. art. 44 ust. 7a ustawy (tzw. kredyt podatkowy dla nowych przedsiębiorców)`,
          when: ({ dane }: Page) => !dane.czyPIT36L(),
        },
        {
          name: 'dochNiepod5IPBoxArt44Ust7a',
          label:
            'Dochód z kwalifikowanych praw niepodlegający opodatkowaniu stawką 5%, który korzysta ze zwolnienia na podstawie art. 44 ust. 7a ustawy',
          when: ({ data }: Page) => data.zwolnienie_z_podatku_dochodowego_akt_rok,
        },
        {
          heading:
            '20% kwoty dochodu wykazanego w poz. 21 załącznika PIT/IP składanego za rok podatkowy objęty zwolnieniem, o którym mowa w art. 44 ust. 7a ustawy',
        },
        {
          name: 'rok_pit_ip',
          type: FieldTypes.TEXT,
          label: 'Rok',
          required: ({ data, rok }: Page) => (rok < '2022' ? data.dochod_7a_ip_box : data.dochod_5_proc_ip_box) > 0,
          props: ({ rok }: Page) => ({ dataProvider: yearList(rok, FIRST_YEAR) }),
        },
        { name: 'dochod_7a_ip_box', label: '20% kwoty dochodu', when: ({ data }: Page) => Number(data.rok_pit_ip) > 0 },
      ],
    },
    { group: '4. Dochody zwolnione od podatku na podstawie art. 21 ust. 1', ...staysAsLeft(4), rows: exemptRows, to: '2021' },
    { group: '5. Obliczenie podatku', ...staysAsLeft(5), rows: taxRows, to: '2021' },
    { group: '4. Obliczenie podatku', ...staysAsLeft(4), rows: taxRows, from: '2022' },
  ],
  open(page) {
    sumIncomeOfRights(page.data, page.rok);
    page.data.zwolnienie_z_podatku_dochodowego_akt_rok = Boolean(page.dane[exemptionOf(page)]);
  },
  change(page, name, value) {
    const { dane, data, rok } = page;
    sumIncomeOfRights(data, rok);
    if (name === 'zwolnienie_z_podatku_dochodowego_akt_rok') {
      dane[exemptionOf(page)] = Boolean(value);
      if (!value) data.dochNiepod5IPBoxArt44Ust7a = 0;
    }
    // In earlier returns the amount asks for the year.
    if (name === 'rok_pit_ip' && !Number(value) && rok >= '2022') data.dochod_7a_ip_box = 0;
  },
  remarks: askAboutRest,
};

export class KreatorOdliczeniaIpBox extends BaseKreatorPage {
  override readonly content = ipBox;
}
