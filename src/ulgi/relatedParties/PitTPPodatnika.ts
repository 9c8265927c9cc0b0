import { FieldTypes } from '#fields/FieldTypes';
import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { ContentRow, PageContent } from '#kreator/content/PageContent';
import { tellBoxes } from '../officialForm';
import { choiceOf, NOTHING } from './choices';

type Page = ContentContext<Record<string, any>>;
type Row = ContentRow<Record<string, any>>;

const RELATIONS = {
  p8: 'Podatnik posiada bezpośredni lub pośredni udział w kapitale innego podmiotu nie mniejszy niż 25%',
  p9: 'Podatnik posiada bezpośredni lub pośredni udział w kapitale innego podmiotu nie mniejszy niż 50%',
  p10: 'Podatnik bierze udział bezpośrednio lub pośrednio w zarządzaniu lub w kontroli podmiotów krajowych lub przedsiębiorstw położonych za granicą',
  p11: 'Występują powiązania o charakterze rodzinnym pomiędzy podmiotami krajowymi lub osobami pełniącymi w tych podmiotach funkcje zarządzające lub kontrolne albo nadzorcze',
  p12: 'Podatnik posiada zagraniczny zakład',
  p13: 'Podatnik składający sprawozdanie jest zakładem zagranicznego podmiotu',
};

const RESTRUCTURING = {
  p23: 'Podatnik w trakcie roku podatkowego zmienił strukturę lub formę prawną',
  p24: 'Zaistniały u podatnika w trakcie roku podatkowego zmiany w pełnionych funkcjach, ponoszonych ryzykach lub posiadanych aktywach',
  p25: 'Podatnik otrzymał rekompensatę pieniężną za przeniesione na rzecz podmiotu powiązanego, w trakcie roku podatkowego funkcje, aktywa, ryzyka lub prawa',
  p26: 'Podatnik otrzymał rekompensatę w jakiejkolwiek formie innej niż pieniężna za przeniesione na rzecz podmiotu powiązanego, w trakcie roku podatkowego funkcje, aktywa, ryzyka lub prawa',
  p27: 'Podatnik wypłacił rekompensatę pieniężną za przejęte od podmiotu powiązanego w trakcie roku podatkowego funkcje, aktywa, ryzyka lub prawa',
  p28: 'Podatnik wypłacił rekompensatę w jakiejkolwiek formie innej niż pieniężna za przejęte od podmiotu powiązanego, w trakcie roku podatkowego funkcje, aktywa, ryzyka lub prawa',
};

const [WIDE, LIMITED] = ['rozbudowane funkcje i ryzyka', 'ograniczone ryzyka'];

/** What the taxpayer does in each field of business. */
const PROFILE = {
  p18_: ['Produkcja', WIDE, LIMITED, 'prosta (usługa produkcyjna)'],
  p19_: ['Dystrybucja', WIDE, LIMITED, 'komisant'],
  p20_: ['Badania i rozwój', WIDE, LIMITED],
  p21_: ['Finanse', 'bank', 'pozabankowa działalność finansowa', 'ubezpieczenia', 'pośrednictwo finansowe'],
  p22_: ['Usługi', WIDE, LIMITED, 'usługi o niskiej wartości dodanej'],
};

const boxes = (labels: Record<string, string>): Row[] =>
  Object.entries(labels).map(([name, label]) => ({ name, type: FieldTypes.CBX, label }));

const tellAnswers = ({ data }: Page) => tellBoxes(data, Object.keys({ ...RELATIONS, ...RESTRUCTURING }));

/** The attachment PIT/TP: how the taxpayer is related to others, and what each of them does. */
export const relations: PageContent<Record<string, any>> = {
  record: 'entry',
  rows: [
    { group: 'A. Identyfikacja powiązań podatnika', rows: boxes(RELATIONS) },
    {
      group: 'C. Informacje o podmiotach powiązanych',
      rows: [
        {
          statement: 'Liczba podmiotów powiązanych, z którymi podatnik dokonywał transakcji / innych zdarzeń, mających siedzibę',
        },
        { name: 'p14', label: 'na terytorium Rzeczypospolitej Polskiej', props: { integer: true } },
        { name: 'p15', label: 'w innym państwie lub na innym terytorium', props: { integer: true } },
      ],
    },
    {
      group: 'D. Główny przedmiot działalności i profil funkcjonalny podatnika',
      rows: [
        { name: 'p16', type: FieldTypes.LISTA_PKD, label: 'Kod podstawowej działalności wg klasyfikacji PKD 1', required: true },
        { name: 'p17', type: FieldTypes.LISTA_PKD, label: 'Kod podstawowej działalności wg klasyfikacji PKD 2' },
        ...Object.entries(PROFILE).map(
          ([name, [group, ...roles]]): Row => ({ group, name, rows: [choiceOf(name, '', roles, group)] }),
        ),
      ],
    },
    { group: 'E. Restrukturyzacja', rows: boxes(RESTRUCTURING) },
  ],
  open(page) {
    for (const name of Object.keys(PROFILE)) page.data[name] ??= NOTHING;
    tellAnswers(page);
  },
  change: tellAnswers,
};

export class PitTPPodatnika extends BaseKreatorPage {
  override readonly content = relations;
}
