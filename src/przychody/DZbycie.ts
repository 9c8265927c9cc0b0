import { FieldTypes } from '#fields/FieldTypes';
import type { PageContent } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { KreatorPrzychody } from './KreatorPrzychody';

/** Things sold within half a year of their purchase. */
export const saleOfThings: PageContent<DanePrzychody> = {
  record: 'entry',
  rows: [
    {
      notice:
        'Należy wykazać sprzedaż odpłatną rzeczy (ruchomości - np. auto, meble, AGD), jeśli zostały one sprzedane przed upływem pół roku licząc od końca miesiąca, w którym nastąpiło ich nabycie. Kosztem sprzedaży jest przede wszystkim cena, za którą rzecz kupiłeś, a także jej naprawa i ogłoszenie.',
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
