import type { ContentContext } from '#kreator/content/ContentContext';
import type { ContentRow } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';

/** The person has entered another income of the kind. */
export const isFurther = ({ dane, data, type }: ContentContext<DanePrzychody>) =>
  dane.przychodyOsoby(type).source.some((income) => income !== data && income.typ === data.typ);

export const correctionOf = (paper: string) => `Korekta ${paper} zastępuje poprzedni: wpisz tylko ją.`;

/** Whoever gets a paper twice would add up what he has earned once. */
export const correctedRow = (paper: string): ContentRow<DanePrzychody> => ({
  notice: correctionOf(paper),
  style: 'info',
  when: isFurther,
});
