import { FieldTypes } from '#fields/FieldTypes';
import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { ContentRow, PageContent } from '#kreator/content/PageContent';
import type { DaneKreatora } from '#pit/DaneKreatora';
import type { Osoba } from '#pit/OsobaRozliczenia';
import { TwojEpitInput } from '#pit/TwojEpitInput';
import { T } from '#texts/T';
import { format } from '#util/format';
import { inputName, inputOf } from './inputOf';

type Page = ContentContext<DaneKreatora>;

const { AUTH_TYPE_KWOTY, AUTH_TYPE_MOBYWATEL, AUTH_TYPE_PROFIL_ZAUFANY } = TwojEpitInput;
const METHODS = [
  { id: AUTH_TYPE_KWOTY, label: 'Twoje dane podatkowe' },
  { id: AUTH_TYPE_PROFIL_ZAUFANY, label: 'Profil Zaufany' },
  { id: AUTH_TYPE_MOBYWATEL, label: 'Aplikacja mObywatel' },
];

function methodOf(person: Osoba, whose: string, when: (page: Page) => unknown): ContentRow<DaneKreatora> {
  const heading = `Wybierz sposób autoryzacji ${whose}`;
  const props = { dataProvider: METHODS, errLabel: heading };
  const name = `${inputName(person)}.typAutoryzacji` as const;
  return { block: [{ heading }, { name, type: FieldTypes.RADIO_GROUP, label: '', required: true, props }], when };
}

/** How each person proves to the state who he is. */
export const authorisation: PageContent<DaneKreatora> = {
  rows: [
    {
      notice: ({ joint, rok }) => format(T.twojEpitKreatorStart, joint ? 'podatnika i małżonka' : 'podatnika', Number(rok) - 1),
      style: 'info',
    },
    methodOf('podatnik', 'podatnika', ({ dane }) => dane.twojEpitPodatnikCheck),
    methodOf('malzonek', 'małżonka', ({ dane, joint }) => joint && dane.twojEpitMalzonekCheck),
  ],
  open: ({ dane }) => {
    inputOf(dane, 'podatnik');
    inputOf(dane, 'malzonek');
  },
};

export class KreatorTwojEpitAutoryzacja extends BaseKreatorPage {
  override readonly content = authorisation;

  /** Who logs in on the portal enters no amounts. */
  override readonly goForward = (): void => {
    const { kreator } = this;
    const entersAmounts = ['podatnika', 'malzonka'].some((whose) => kreator.krokDostepny(`twojepit/dane-${whose}`));
    if (entersAmounts) kreator.goForward();
    else kreator.wczytajTwojEpit();
  };
}
