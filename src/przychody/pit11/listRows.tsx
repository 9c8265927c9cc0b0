import type { ReactNode } from 'react';
import { FieldTypes } from '#fields/FieldTypes';
import type { ContentRow, FieldRow, GroupRow } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { Stale } from '#pit/Stale';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { Config } from '#settings/Config';
import { deployment } from '#settings/deployment';
import { T } from '#texts/T';
import { HelpIcon } from '#ui/HelpIcon';
import { DEDUCTED } from '../abroad';
import {
  exemptGroup,
  exemptRevenues,
  fieldsOf,
  foreignPensions,
  freeFromAbroad,
  grant,
  headingOf,
  healthAbroad,
  healthContributions,
  labelOf,
  numberOf,
  otherRevenuesGroup,
  type Pit11Field,
  type Pit11Group,
  type Pit11Page,
  reliefGroup,
  reliefMarks,
  socialAbroad,
  socialContributions,
  sources,
  unionDues,
} from './fields';
import { hasForeignPension, PENSION_METHODS } from './foreignPension';

type Row = ContentRow<DanePrzychody>;

const TREATIES = `https://www.${deployment.government.portalName}/podatkowa-wspolpraca-miedzynarodowa/wykaz-umow-o-unikaniu-podwojnego-opodatkowania/`;

/** What to do with a PIT-11. */
export const article: Row = {
  draw: () => (
    <div className="kavelui-flex-right">
      <HelpIcon external url={T.linkPIT11} label="Więcej o PIT-11" title={`Czytaj na ${deployment.sites.zelvoName}: PIT-11`} />
    </div>
  ),
};

/** A field of the form under its own name. */
export function fieldRow(field: Pit11Field, props?: object): FieldRow<DanePrzychody> {
  const { column, help, name } = field;
  return {
    name,
    label: (page) => labelOf(field, page),
    help,
    enabled: column !== 'income' && column !== 'total',
    props: { integer: column === 'advance', ...(column === 'part' && { className: 'subfield' }), ...props },
    when: (page) => fieldsOf([field], page).length && (column !== 'income' || Number(page.data[name]) > 0),
  };
}

function groupRow({ fields, title }: Pit11Group, rows: Row[] = fields.map((field) => fieldRow(field))): GroupRow<DanePrzychody> {
  return { group: (page) => withNumbers(title, fields, page), name: title, rows, when: (page) => fieldsOf(fields, page).length };
}

/** Whoever copies a form looks for a number, also in a group that is closed. */
function withNumbers(title: string, fields: readonly Pit11Field[], page: Pit11Page): ReactNode {
  const numbers = fieldsOf(fields, page).flatMap((field) => numberOf(field, page) ?? []);
  if (!numbers.length) return title;
  return (
    <>
      {title}{' '}
      <span className="group-numbers">
        pola {Math.min(...numbers)}–{Math.max(...numbers)}
      </span>
    </>
  );
}

/** Where a foreign pension comes from, and how it is taxed there. */
const country: Row[] = [
  {
    name: 'pitzg_panstwo_kod',
    type: FieldTypes.KRAJ,
    label: () => (Config.HUAWEI_APP_GALLERY ? 'Kraj/region' : 'Kraj, w którym podatnik osiągnął dochód zagraniczny'),
    required: ({ data }) => hasForeignPension(data),
  },
  {
    name: 'pitzg_podwojne_opodatkowanie',
    type: FieldTypes.RADIO_GROUP,
    label: 'Metoda obliczania dla dochodów zagranicznych:',
    required: ({ data }) => hasForeignPension(data),
    props: { dataProvider: PENSION_METHODS },
  },
  {
    statement: (
      <a href={TREATIES} target="_blank" rel="noopener">
        Wykaz umów o unikaniu podwójnego opodatkowania
      </a>
    ),
  },
];
const taxAbroad: Row = {
  name: 'pitzg_podatek_inne',
  label: 'Podatek zapłacony za granicą',
  props: { integer: true },
  when: ({ data }) => Number(data.pitzg_podwojne_opodatkowanie) === DEDUCTED,
};

export const foreignRows: Row[] = [...country, taxAbroad];

/** The sources are numbered as on the form. */
const sourceRows = sources.map((source): Row => {
  const rows = source.fields.map((field) => fieldRow(field));
  return {
    ...groupRow(source, source === foreignPensions ? [...country, ...rows, taxAbroad] : rows),
    group: (page) => withNumbers(headingOf(source, page), source.fields, page),
    // Nearly everybody has an employment.
    name: source === sources[0] ? undefined : source.title,
  };
});

const exemptRows: Row[] = [
  fieldRow(grant),
  {
    notice: ({ rok }) =>
      `Limit zwolnienia od podatku z tytułu wysokości wypłacanego stypendium wynosi ${ZelvoUtils.formatAmountNoWrap(Stale.limitKwotaWolnaStypendium(rok), 0)}, powyżej tej kwoty przychód zostanie opodatkowany.`,
    style: 'info',
    when: ({ data }) => data.przychStypendium > 0,
  },
  ...freeFromAbroad.map((field) => fieldRow(field)),
  {
    notice:
      'Przychody otrzymane z zagranicy, m.in. renty inwalidzkie lub przychody pochodzące ze środków bezzwrotnej pomocy zagranicznej, są przychodami zwolnionymi z podatku, a więc nie będą widnieć na deklaracji PIT.',
    style: 'info',
    when: ({ data }) => data.przychInwalidztwo > 0 || data.przychPomocBezzwrotna > 0,
  },
  ...exemptRevenues.map((field) => fieldRow(field)),
];

/** How much of the contributions was paid abroad, where there are any. */
function partAbroad(field: Pit11Field, contributions: 'skladkiSpol' | 'skladkiZdrow'): Row {
  return {
    ...fieldRow(field, { className: 'subfield' }),
    when: (page) => page.data[contributions] > 0 && fieldsOf([field], page).length,
  };
}

/** What the form asks below the sources. */
export const otherRows: Row[] = [
  { heading: 'Składki na ubezpieczenia' },
  ...socialContributions.map((field) => fieldRow(field)),
  partAbroad(socialAbroad, 'skladkiSpol'),
  ...healthContributions.map((field) => fieldRow(field)),
  partAbroad(healthAbroad, 'skladkiZdrow'),
  fieldRow(unionDues),
  {
    heading: 'Przychody, o których mowa w art. 20 ust. 1 ustawy lub informacje o przychodach zwolnionych z podatku',
    from: '2018',
  },
  { ...groupRow(otherRevenuesGroup), from: '2018' },
  { ...groupRow(exemptGroup, exemptRows), from: '2018' },
  groupRow(
    reliefGroup,
    reliefMarks.map((mark) => ({ ...fieldRow(mark), type: FieldTypes.CBX })),
  ),
];

/** A PIT-11 as a list of fields, row by row of the form. */
export const listRows: Row[] = [{ heading: 'Źródła przychodów' }, ...sourceRows, ...otherRows];
