import { ContentContext } from '#kreator/content/ContentContext';
import type { FieldName } from '#kreator/content/FieldName';
import type { PageContent } from '#kreator/content/PageContent';
import { DaneKreatora } from '#pit/DaneKreatora';
import { DanePrzychody } from '#pit/DanePrzychody';
import type { Osoba } from '#pit/OsobaRozliczenia';

interface Opened<R> {
  /** What the page edits. */
  data: R;
  dane: DaneKreatora;
  page: ContentContext<R>;
  /** Types into fields, one after the other; a path names a member of a record within. */
  enter(members: Partial<R> | Record<string, unknown>): void;
  /** Presses Next: what keeps the person on the page, or nothing, and then the page has saved. */
  next(): string[];
}

/**
 * Opens a page's content without drawing it. `entered` is what the record holds: an income, whose `typ` is its kind, the
 * sums of a person, or the return.
 */
export function openPage<R extends object>(
  content: PageContent<R>,
  entered: Partial<R> = {},
  { person = 'podatnik', ...members }: Partial<DaneKreatora> & { person?: Osoba } = {},
): Opened<R> {
  const dane = Object.assign(new DaneKreatora(members.Rok ?? '2023', 1, true), members);
  const data = Object.assign(recordOf(content, dane, person, entered), entered) as R;
  const page = new ContentContext<R>({ dane } as never, data, person, { disposed: false, forceUpdate() {} });
  content.open?.(page);
  return {
    data,
    dane,
    page,
    enter(entered) {
      for (const [path, value] of Object.entries(entered) as [FieldName<R>, unknown][]) {
        const [name, inner] = path.split('.');
        if (inner) (data as any)[name][inner] = value;
        else Object.assign(data, { [name]: value });
        content.change?.(page, path, value);
        content.commit?.(page, path, value);
      }
    },
    next() {
      const errors = content.check?.(page) ?? [];
      if (!errors.length) content.save?.(page);
      return errors.map((error) => (typeof error === 'string' ? error : error.msg));
    },
  };
}

function recordOf({ record }: PageContent<any>, dane: DaneKreatora, person: Osoba, entered: object): object {
  if (record === 'sumy') return dane.sumyOsoby(person);
  if (record !== 'entry') return dane;
  const income = new DanePrzychody((entered as DanePrzychody).typ);
  dane.przychodyOsoby(person).push(income);
  return income;
}
