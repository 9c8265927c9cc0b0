import { FieldTypes } from '#fields/FieldTypes';
import type { PageContent } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { KreatorPrzychody } from './KreatorPrzychody';
import { findDeductible, voluntaryHealth } from './voluntaryHealth';

/** A PIT-37 is for what payers have paid, and only they withhold advances on such revenue. */
const isWithoutPayer = ({ zalInneZrodla }: DanePrzychody) => !zalInneZrodla;

const FORM = 'pit36';

/** Revenue that no payer has reported and that has no row of its own on the forms. */
export const otherSources: PageContent<DanePrzychody> = {
  record: 'entry',
  rows: [
    {
      heading: 'Inne źródła przychodów',
      link: { label: 'Jakie przychody należy wykazać w tych polach?', url: '{P}/inne-zrodla-przychodu/' },
    },
    { notice: 'Deklaracje PIT-36 i PIT-37 posiadają wiersz, w którym należy wykazać „inne źródła”.', style: 'info' },
    { name: 'nazwa', type: FieldTypes.TEXT, label: 'Nazwa przychodu' },
    { name: 'przychInneZrodla', label: 'Przychód z innych źródeł', help: 'Podaj, jeżeli przychód nie został wykazany w PIT-11' },
    { name: 'kosztInneZrodla', label: 'Koszt' },
    { name: 'zalInneZrodla', label: 'Zaliczka' },
    ...voluntaryHealth,
    { name: 'skladkiSpol', label: 'Dobrowolne składki społeczne' },
    {
      name: FORM,
      type: FieldTypes.CBX,
      label: 'Wystaw PIT-36 zamiast PIT-37',
      help: 'Zaznaczenie spowoduje wystawienie PIT-36. Wymagane jest to np. w przypadku sprzedaży ruchomości lub emerytury zagranicznej wykazanej na PIT-11 przez polski bank (bez załącznika PIT/ZG). Także wtedy, gdy przychodu nie wypłacił płatnik.',
    },
  ],
  open({ asked, data }) {
    if (data._temporary) data.pit36 = isWithoutPayer(data);
    // Somebody has chosen the other form.
    if (Boolean(data.pit36) !== isWithoutPayer(data)) asked.add(FORM);
  },
  change(page, name) {
    const { asked, data } = page;
    findDeductible(page, name);
    if (name === FORM) asked.add(FORM);
    if (name === 'zalInneZrodla' && !asked.has(FORM)) data.pit36 = isWithoutPayer(data);
  },
};

export class DInneZrodla extends KreatorPrzychody {
  override readonly content = otherSources;
}
