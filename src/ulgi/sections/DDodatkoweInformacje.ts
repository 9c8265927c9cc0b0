/*
 * Offers statements that can move the return to another form, for the taxpayer and, in a joint
 * return, for the spouse. Both sets of rows come from statementsOf and differ in the prefix of
 * their members. Opening notes whether the return was a PIT-37 before ticking anything itself; a
 * later notice compares that note with the current form. Each change saves the inheritance part
 * and, when a value is cleared, resets what hung on it through zerujOdliczenia.
 */
import { FieldTypes } from '#fields/FieldTypes';
import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { ContentRow, PageContent } from '#kreator/content/PageContent';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { T } from '#texts/T';
import { inheritance, openInheritance, saveInheritance } from './inheritance';

type Page = ContentContext<DaneKreatora>;
type Prefix = '' | 'malzonek_';

/**
 * Tests only that the flat-rate flag is not set, whatever form the return has.
 */
const isOnScale = ({ dane }: Page) => !dane.podatekLiniowyDzialGosp;
/**
 * Years are strings of four digits, so comparing them as text orders them correctly. PIT-36
 * qualifies in any year, PIT-36L from 2018.
 */
const hasZones = ({ dane, rok }: Page) => dane.czyPIT36() || (dane.czyPIT36L() && rok > '2017');

/**
 * The empty prefix is falsy and therefore selects the taxpayer.
 */
const worksForFirmAbroad = ({ dane, rok }: Page, prefix: Prefix) =>
  rok >= '2022' && dane.sumyOsoby(prefix ? 'malzonek' : 'podatnik').DPit11PracaZdalna > 0;

/** The statements of one person; the spouse's members begin with "malzonek_". */
const statementsOf = (prefix: Prefix): ContentRow<DaneKreatora>[] => [
  {
    name: `${prefix}samodzielne_zaliczki`,
    type: FieldTypes.CBX,
    label: 'Prawo do samodzielnego odprowadzania zaliczek',
    // Whoever works for a firm abroad has nobody else to pay them.
    enabled: (page) => !worksForFirmAbroad(page, prefix),
    when: isOnScale,
  },
  {
    name: `${prefix}tylko_zagraniczna_renta_emerytura`,
    type: FieldTypes.CBX,
    label: 'Przychody wyłącznie z renty/emerytury zagranicznej',
    to: '2022',
    when: isOnScale,
  },
  {
    name: `${prefix}strefy_ekonomiczne`,
    type: FieldTypes.CBX,
    label:
      'Korzystanie ze zwolnień na nowe inwestycje, na terenie stref ekonomicznych, dodatkowe obniżki od dochodu lub premie inwestycyjne',
    // A stored return may have the spouse's box, which can still be cleared.
    when: (page) => hasZones(page) && (!prefix || page.rok < '2022' || page.dane.malzonek_strefy_ekonomiczne),
  },
];

/** Statements that change the form or add steps. */
export const statements: PageContent<DaneKreatora> = {
  rows: [
    { notice: T.nieKazdegoDotyczy, style: 'info' },
    { heading: 'Zaznacz dla podatnika:', when: ({ joint }) => joint },
    ...statementsOf(''),
    {
      name: 'sprawozdanie_finansowe',
      type: FieldTypes.CBX,
      label: 'Informacja o certyfikatach rezydencji',
      from: '2020',
      to: '2021',
      when: ({ dane }) => dane.czyPIT37(),
    },
    {
      name: 'aktywnaPitTPPodatnik',
      type: FieldTypes.CBX,
      label: 'Sprawozdanie informacyjne o podmiotach powiązanych (PIT/TP dla podatnika)',
      from: '2017',
      to: '2017',
    },
    inheritance,
    {
      block: [
        { separator: true },
        { heading: 'Zaznacz dla małżonka:' },
        ...statementsOf('malzonek_'),
        {
          name: 'aktywnaPitTPMalzonek',
          type: FieldTypes.CBX,
          label: 'Sprawozdanie informacyjne o podmiotach powiązanych (PIT/TP dla małżonka)',
          from: '2017',
          to: '2017',
        },
      ],
      when: ({ joint }) => joint,
    },
    {
      notice: 'Spowoduje wystawienie deklaracji PIT-36',
      style: 'info',
      // Shown when the return has become a PIT-36 since the page opened as PIT-37. From 2022 the
      // taxpayer's own box is enough, even if the form was a PIT-36 from the start; the spouse's
      // box counts only through the form.
      when: ({ asked, dane, rok }) => (asked.has('pit37') && dane.czyPIT36()) || (rok >= '2022' && dane.samodzielne_zaliczki),
    },
  ],
  open(page) {
    openInheritance(page);
    // The form changes with the first tick: what it was on opening tells whether there is anything to say.
    if (page.dane.czyPIT37()) page.asked.add('pit37');
    // The box is disabled for these persons, so nobody could tick it by hand. The loop stands
    // after the PIT-37 note because a tick set here may already change the form.
    for (const prefix of ['', 'malzonek_'] as const)
      if (worksForFirmAbroad(page, prefix)) page.dane[`${prefix}samodzielne_zaliczki`] = true;
  },
  change(page, name, value) {
    saveInheritance(page);
    // Ticking resets nothing; only a falsy new value does, and the field's name says which one was
    // cleared.
    if (!value) page.dane.zerujOdliczenia(name);
  },
};

export class DDodatkoweInformacje extends BaseKreatorPage {
  override readonly content = statements;
}
