import { FieldTypes } from '#fields/FieldTypes';
import type { MemberName } from '#kreator/content/FieldName';
import type { ContentRow, PageContent } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { minorsCopyMembers } from '#pit/income/transient';
import { KreatorPrzychody } from './KreatorPrzychody';

type Row = ContentRow<DanePrzychody>;
type Member = MemberName<DanePrzychody>;

/** Since 2022 a child's family pension is its own income, and only others are added to that of the parents. */
const OWN_PENSIONS = '2022';
const PENSIONS = '_pitm_renty_krajowe_i_zagraniczne';

/** The attachment for minors has no field for what lowers the tax of the parent. */
const HEALTH =
  'Składkę zdrowotną pobraną z renty dziecka zwykle też odliczysz (sprawdź art. 27b ustawy): dodaj PIT-11A z samą tą składką.';

/** Since 2023 rent is taxed as a lump sum. */
const RENT_ENDS = '2022';
const RENT = '_pitm_najem_i_dzierzawa';
const ADVANCE = 'Podaj kwotę należnej zaliczki, w tym pobranej przez płatnika';

/** A source of the children's income, and its amounts while it is ticked. */
const sources: [name: Member, label: string, amounts: [name: Member, label: string][]][] = [
  [
    PENSIONS,
    'Renty krajowe i zagraniczne',
    [
      ['_pitm_kwota_przychod_z_rent', 'Podaj kwotę przychodu z rent krajowych i zagranicznych'],
      ['_pitm_kwota_zaliczki_z_rent', ADVANCE],
    ],
  ],
  [
    RENT,
    'Najem i dzierżawa',
    [
      ['_pitm_kwota_przychodu_z_najmu', 'Podaj kwotę przychodu z najmu i dzierżawy'],
      ['_pitm_kwota_kosztow_przychodu_z_najmu', 'Podaj kwotę kosztów uzyskania przychodu z najmu i dzierżawy'],
      ['_pitm_kwota_zaliczki_z_najmu', ADVANCE],
    ],
  ],
  [
    '_pitm_prawa_majatkowe',
    'Prawa majątkowe',
    [
      ['_pitm_kwota_przychodu_z_praw_majatkowych', 'Podaj kwotę przychodu z praw majątkowych'],
      ['_pitm_kwota_kosztow_przychodu_z_praw_majatkowych', 'Podaj kwotę kosztów uzyskania przychodu z praw majątkowych'],
      ['_pitm_kwota_zaliczki_z_praw_majatkowych', ADVANCE],
    ],
  ],
  [
    '_pitm_inne_zrodla',
    'Inne źródła',
    [
      ['_pitm_kwota_przychodu_z_innych_zrodel', 'Podaj kwotę przychodu z innych źródeł'],
      ['_pitm_kwota_kosztow_przychodu_z_innych_zrodel', 'Podaj kwotę kosztów uzyskania przychodu z innych źródeł'],
      ['_pitm_kwota_zaliczki_z_inne_zrodla', ADVANCE],
    ],
  ],
];

/** Income of the children that their parents add to their own. A return holds it once: the entry has a copy. */
export const minors: PageContent<DanePrzychody> = {
  record: 'entry',
  rows: [
    {
      name: '_pitmKomu',
      type: FieldTypes.RADIO_GROUP,
      label: 'Komu przysługuje prawo pobierania pożytków z dochodu dzieci?',
      required: true,
      props: ({ joint }) => ({
        dataProvider: [
          { id: '1', label: 'Obojgu rodzicom' },
          { id: '2', label: 'Tylko podatnikowi', description: 'np. gdy drugi rodzic nie żyje' },
          { id: '-1', label: 'Brak' },
          ...(joint ? [{ id: '3', label: 'Tylko małżonkowi' }] : []),
        ],
      }),
    },
    { heading: 'Podaj źródła dochodów lub strat małoletnich dzieci' },
    ...sources.map(
      ([name, label, amounts]): Row => ({
        block: [
          {
            name,
            type: FieldTypes.CBX,
            label: ({ rok }) => (name === PENSIONS && rok >= OWN_PENSIONS ? `${label} inne niż renta rodzinna` : label),
          },
          { block: amounts.map(([name, label]) => ({ name, label })), when: ({ data }) => data[name] },
          { notice: HEALTH, style: 'info', when: ({ data, rok }) => name === PENSIONS && data[name] && rok < OWN_PENSIONS },
        ],
        to: name === RENT ? RENT_ENDS : undefined,
      }),
    ),
  ],
  open({ dane, data }) {
    for (const name of Object.keys(minorsCopyMembers()))
      Object.assign(data, { [name]: dane[name.slice(1) as keyof typeof dane] });
  },
  save({ data, rok }) {
    if (rok > RENT_ENDS) data[RENT] = false;
  },
};

export class DMaloletni extends KreatorPrzychody {
  override readonly content = minors;
}
