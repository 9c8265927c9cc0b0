import type { DaneKreatora } from '#pit/DaneKreatora';
import type { DanePrzychody } from '#pit/DanePrzychody';
import type { ForWhom } from '#pit/ForWhom';
import type { Osoba } from '#pit/OsobaRozliczenia';
import type { FieldName } from './FieldName';
import type { Remark } from './PageContent';

/** What the return says against something that the person has chosen, or entered. */
export function askForWhom<R>(
  id: string,
  forWhom: ForWhom | null | undefined,
  dane: DaneKreatora,
  person: Osoba,
  { field, income }: { field?: FieldName<R>; income?: DanePrzychody } = {},
): Remark<R>[] {
  const question = forWhom?.doubt?.(dane, person, income);
  return question ? [{ id: `${id} ${person}`, question, field, correct: 'Nie, popraw dane' }] : [];
}
