import { ValidationUtil } from '#checks/ValidationUtil';
import { AppService } from '#data/AppService';
import { SimpleCollection } from '#data/SimpleCollection';
import { FieldTypes } from '#fields/FieldTypes';
import { BaseKreatorPage, type BaseKreatorPageProps } from '#kreator/BaseKreatorPage';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { ContentRow, PageContent } from '#kreator/content/PageContent';
import type { DaneWierzycielDluznik } from '#pit/DaneWierzycielDluznik';
import { Config } from '#settings/Config';
import { FormErrorVO } from '#ui/FormErrorVO';
import { now } from '#util/clock';
import { DataFormatter } from '#util/DataFormatter';
import { FieldFormats } from '#util/FieldFormats';
import { sourcesOf } from './sources';

type Page = ContentContext<DaneWierzycielDluznik>;
type Row = ContentRow<DaneWierzycielDluznik>;

const BY_PESEL = 2;
const isDebtor = ({ data }: Page) => data.typ === 'Dłużnik';

/** The person, not the other party, is the creditor or the debtor: who takes that the wrong way round pays a wrong tax. */
function effectOf(page: Page): string {
  const { dane, rok } = page;
  if (isDebtor(page) && dane.czyPIT28()) return 'Jesteś dłużnikiem, gdy sam nie zapłaciłeś. To nie zmienia ryczałtu.';
  const since = `90 dni od terminu zapłaty minęło w ${rok} roku`;
  return isDebtor(page)
    ? `Jesteś dłużnikiem, gdy sam nie zapłaciłeś. Kwota zwiększy podatek, jeśli ${since}, a Ty do dziś jej nie uregulowałeś.`
    : `Jesteś wierzycielem, gdy to Tobie nie zapłacono. Kwota zmniejszy podatek, jeśli ${since}, a Ty do dziś jej nie odzyskałeś.`;
}

const byPESEL = ({ data }: Page) => Number(data.czyPESEL) === BY_PESEL;

const partyRows: Row[] = [
  {
    name: 'czyPESEL',
    type: FieldTypes.RADIO_GROUP,
    label: 'Identyfikator podatkowy',
    required: true,
    props: { dataProvider: Config.IDENTYFIKATOR_PODATKOWY, horizontal: true, modifier: 'nobackground' },
  },
  { name: 'PESEL', type: FieldTypes.PESEL, label: 'PESEL kontrahenta', required: true, when: byPESEL },
  {
    name: 'NIP',
    type: FieldTypes.NIP,
    label: 'NIP kontrahenta',
    required: true,
    props: { format: FieldFormats.FORMAT_NIP_POLSKI },
    when: (page) => !byPESEL(page),
  },
];

/** Only of 2020 the forms ask when and how much was settled. */
const settledRows: Row[] = [
  {
    name: 'dataUregulowania',
    type: FieldTypes.DATA,
    label: (page) => `Data uregulowania lub zbycia ${isDebtor(page) ? 'długu' : 'wierzytelności'}`,
    required: true,
  },
  {
    name: 'kwotaUregulowana',
    label: (page) =>
      isDebtor(page)
        ? 'Suma długu, który został uregulowany lub zbyty'
        : 'Suma wierzytelności, która została uregulowana lub zbyta w trakcie roku podatkowego',
    enabled: false,
  },
  {
    name: 'kwotaUregulowanaPoRoku',
    label: (page) =>
      isDebtor(page)
        ? 'Suma długu, który został uregulowany lub zbyty po upływie roku podatkowego'
        : 'Suma wierzytelności, która została uregulowana lub zbyta po upływie roku podatkowego',
    enabled: false,
  },
];

function settle({ data, rok }: Page, name?: string): void {
  if (!data._uregulowany) data.dataUregulowania = '';
  else if (rok >= '2021' && name === '_uregulowany') data.dataUregulowania = DataFormatter.formatDate(now());
  data.obliczKwoteUregulowania(rok);
}

/** The register knows the names of companies. Without it the person types the name. */
async function findName(page: Page): Promise<void> {
  const { data } = page;
  const nip = data.NIP;
  if (data.nazwa || !ValidationUtil.isValidNIP(nip) || !navigator.onLine) return;
  const company = await AppService.utilsGUS({ nip }, { chooseOffice: false, showError: false }).catch(() => null);
  if (!page.isOpen || data.nazwa || data.NIP !== nip || !company?.nazwaPelna) return;
  data.nazwa = company.nazwaPelna;
  data.notifyChange('nazwa');
  page.refresh();
}

/** A claim or a debt. Since 2023 the return holds its amounts alone. */
export const badDebt: PageContent<DaneWierzycielDluznik> = {
  record: 'entry',
  rows: [
    { heading: (page) => (isDebtor(page) ? 'Dług, którego nie zapłaciłeś' : 'Wierzytelność, której Ci nie zapłacono') },
    { notice: effectOf, style: 'info' },
    { block: partyRows, to: '2022' },
    { name: 'nazwa', type: FieldTypes.TEXT, label: 'Nazwa kontrahenta', required: ({ rok }) => rok < '2023' },
    {
      name: 'nrFaktury',
      type: FieldTypes.TEXT,
      label: 'Numer faktury / rachunku / umowy',
      required: ({ rok }) => rok < '2023',
    },
    { name: 'kwota', label: 'Kwota', required: true },
    {
      block: [
        {
          name: 'dataWystawienia',
          type: FieldTypes.DATA,
          label: 'Data wystawienia faktury / rachunku lub zawarcia umowy',
          required: true,
        },
        { name: 'dataTerminuZaplaty', type: FieldTypes.DATA, label: 'Data upływu terminu zapłaty', required: true },
      ],
      to: '2022',
    },
    {
      name: '_uregulowany',
      type: FieldTypes.CBX,
      label: (page) => {
        const [settled, raised] = isDebtor(page)
          ? ['Dług został uregulowany lub zbyty', 'zwiększył']
          : ['Wierzytelność została uregulowana lub zbyta', 'zmniejszyła'];
        return page.rok < '2021' ? settled : `${settled} (jeśli w poprzednich latach ${raised} podstawę podatku)`;
      },
    },
    { block: settledRows, to: '2020', when: ({ data }) => data._uregulowany },
    {
      name: 'typZrodla',
      type: FieldTypes.TEXT,
      label: 'Wybierz typ źródła',
      required: true,
      props: ({ dane }) => ({
        dataProvider: Object.assign(new SimpleCollection(sourcesOf(dane), 'Wybierz typ'), {
          selectRequired: true,
          searchInString: true,
        }),
      }),
    },
  ],
  open(page) {
    const { data } = page;
    data.typZrodla ||= '0';
    data._uregulowany = data.uregulowany;
    settle(page);
  },
  change(page, name) {
    settle(page, name);
    if (name === 'NIP') void findName(page);
  },
  check: ({ data, rok }) =>
    data.dataUregulowania && data.dataUregulowania < rok
      ? [new FormErrorVO('Data uregulowania musi być w roku podatkowym lub w następnych latach podatkowych', 'dataUregulowania')]
      : [],
};

export class KreatorPITWZDane extends BaseKreatorPage<{ data: DaneWierzycielDluznik } & BaseKreatorPageProps> {
  override readonly content = badDebt;
}
