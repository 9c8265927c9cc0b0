/*
 * Builds one page of the attachment from the tables RELATIONS, PROFILE and RESTRUCTURING, so an
 * entry added to a table gets its row and its starting answer without a change here. In PROFILE
 * the first item of an entry heads the group and the rest become the numbered answers. Opening
 * fills in the unanswered choices and then tells the boxes, and each later change tells them
 * again.
 */
import { FieldTypes } from '#fields/FieldTypes';
import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { ContentRow, PageContent } from '#kreator/content/PageContent';
import { PROFILE, RELATIONS, RESTRUCTURING } from '#pit/relatedParties';
import { tellBoxes } from '../officialForm';
import { choiceOf, NOTHING } from './choices';

type Page = ContentContext<Record<string, any>>;
type Row = ContentRow<Record<string, any>>;

const boxes = (labels: Record<string, string>): Row[] =>
  Object.entries(labels).map(([name, label]) => ({ name, type: FieldTypes.CBX, label }));

/**
 * Merges the two tables only for their names. With p9 ticked the record gets p9_ = 1, and an
 * unticked box such as p8 gets p8_ = 2.
 */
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
    // Touches only null or undefined, so an answer stored earlier survives reopening.
    for (const name of Object.keys(PROFILE)) page.data[name] ??= NOTHING;
    // Without this call a user who ticks nothing would leave the boxes with no answer at all,
    // rather than a no.
    tellAnswers(page);
  },
  change: tellAnswers,
};

export class PitTPPodatnika extends BaseKreatorPage {
  override readonly content = relations;
}
