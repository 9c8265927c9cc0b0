import { NumStepperField } from '#fields/NumStepperField';
import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { PageContent } from '#kreator/content/PageContent';
import { beginByItself } from '#model/isChanged';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { DaneUlgi } from '#pit/DaneUlgi';
import { FormErrorVO } from '#ui/FormErrorVO';

/** The return with the members that only this page adds. */
type Return = DaneKreatora & { ulgiRehabPodatnikLiczba?: number; ulgiRehabMalzonekLiczba?: number };
type Page = ContentContext<Return>;

const MOST = 20;

const listOf = ({ dane, isPodatnik }: Page) => (isPodatnik ? dane.ulgiRehabPodatnik : dane.ulgiRehabMalzonek);
const listOfOther = ({ dane, isPodatnik }: Page) => (isPodatnik ? dane.ulgiRehabMalzonek : dane.ulgiRehabPodatnik);
const counterOf = ({ isPodatnik }: Page) => (isPodatnik ? 'ulgiRehabPodatnikLiczba' : 'ulgiRehabMalzonekLiczba');

/** For how many disabled persons the page's person deducts expenses; each of them has a step. */
export const disabledPersons: PageContent<Return> = {
  rows: [
    {
      name: counterOf,
      field: NumStepperField,
      label: ({ isPodatnik, joint }) =>
        `Podaj liczbę osób niepełnosprawnych${joint ? ` (odliczenie ${isPodatnik ? 'podatnika' : 'małżonka'})` : ''}`,
      props: { maxValue: MOST },
    },
  ],
  open: (page) => {
    // Mostly one of two spouses deducts something.
    page.data[counterOf(page)] = listOf(page).length || (page.joint && listOfOther(page).length ? 0 : 1);
  },
  check: (page) => {
    // The spouse is asked after the taxpayer.
    const mayBeOther = page.joint && (page.isPodatnik || listOfOther(page).length > 0);
    if (page.rok < '2022' || page.data[counterOf(page)] || mayBeOther) return [];
    return [new FormErrorVO('Liczba osób niepełnosprawnych musi być większa od zera.', counterOf(page))];
  },
  // Not before Next: who goes down one too far and up again still has what was entered.
  save: (page) => {
    const list = listOf(page);
    const count = page.data[counterOf(page)] ?? 0;
    // Whoever has changed the number has entered that already.
    const end = beginByItself(page.kreator.realForm);
    while (list.length > count) list.removeItem(list.source.at(-1)!, false);
    while (list.length < count) list.addItem(new DaneUlgi(), false);
    list.notifyChange();
    end();
  },
};

export class KreatorUlgaRehabilitacyjna extends BaseKreatorPage {
  override readonly content = disabledPersons;
}
