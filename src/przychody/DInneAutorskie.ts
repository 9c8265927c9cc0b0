import { FieldTypes } from '#fields/FieldTypes';
import type { PageContent } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { askTogether } from './askTogether';
import { CREATORS_COSTS, checkCreatorsCosts, findMissingCosts } from './costKinds';
import { KreatorPrzychody } from './KreatorPrzychody';
import { findDeductible, voluntaryHealth } from './voluntaryHealth';

/** Rights of authors and inventors that no payer has reported. */
export const copyright: PageContent<DanePrzychody> = {
  record: 'entry',
  rows: [
    { name: 'nazwa', type: FieldTypes.TEXT, label: 'Nazwa przychodu z praw autorskich' },
    {
      name: 'przychPrawaAutor',
      label: 'Przychód z tytułu praw autorskich i innych praw, o których mowa w art. 18 ustawy',
      help: 'Wpisz, jeśli przychód nie został wykazany na PIT-11',
    },
    { name: 'kosztPrawaAutor', label: 'Koszt' },
    {
      name: 'przychPrawaAutorArt22',
      label: 'Przychód z tytułu praw autorskich, do których zastosowano 50% koszty uzyskania',
    },
    { name: 'kosztPrawaAutorArt22', label: `Koszt wg stawki 50% (${CREATORS_COSTS})` },
    { name: 'zalPrawaAutor', label: 'Zaliczka' },
    ...voluntaryHealth,
  ],
  change: findDeductible,
  check: ({ data }) => checkCreatorsCosts(data),
  remarks: ({ data }) => askTogether(findMissingCosts(data)),
};

export class DInneAutorskie extends KreatorPrzychody {
  override readonly content = copyright;
}
