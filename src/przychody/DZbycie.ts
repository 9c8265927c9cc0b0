/*
 * Asks for the name, revenue and cost of a sale of things; with no hooks of its own, it leaves
 * reckoning and checks to the code around it.
 */
import { FieldTypes } from '#fields/FieldTypes';
import type { PageContent } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { carOfFirm } from '#pit/incomeKinds';
import { KreatorPrzychody } from './KreatorPrzychody';

/** Things sold within half a year of their purchase. */
export const saleOfThings: PageContent<DanePrzychody> = {
  record: 'entry',
  rows: [
    {
      // A function, because the wording of `carOfFirm` depends on the year of the return.
      notice: ({ rok }) => `Jako działalność gospodarczą dodaj ${carOfFirm(rok)}.`,
      style: 'info',
    },
    { name: 'nazwa', type: FieldTypes.TEXT, label: 'Nazwa przychodu' },
    {
      name: 'przychZbycie',
      label: 'Przychód z tytułu odpłatnego zbycia rzeczy określonych w art. 10 ust. 1 pkt 8 lit. d ustawy',
    },
    { name: 'kosztZbycie', label: 'Koszt' },
  ],
};

export class DZbycie extends KreatorPrzychody {
  override readonly content = saleOfThings;
}
