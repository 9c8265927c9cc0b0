import { ContentContext } from '#kreator/content/ContentContext';
import type { PageContent } from '#kreator/content/PageContent';
import { DaneKreatora } from '#pit/DaneKreatora';
import { DanePrzychody } from '#pit/DanePrzychody';
import type { Osoba } from '#pit/OsobaRozliczenia';

interface Opened<R> {
  data: R;
  dane: DaneKreatora;
  /** Types into fields, one after the other. */
  enter(members: Partial<R>): void;
  /** Presses Next: what keeps the person on the page, or nothing, and then the page has saved. */
  next(): string[];
}

/** Opens a page's content without drawing it. `entry` is what the edited income holds; its `typ` is its kind. */
export function openPage(
  content: PageContent<DanePrzychody>,
  entry: Partial<DanePrzychody> & { typ: string },
  { person = 'podatnik', ...members }: Partial<DaneKreatora> & { person?: Osoba } = {},
): Opened<DanePrzychody> {
  const dane = Object.assign(new DaneKreatora(members.Rok ?? '2023', 1, true), members);
  const data = Object.assign(new DanePrzychody(entry.typ), entry);
  dane.przychodyOsoby(person).push(data);
  const page = new ContentContext({ dane } as never, data, person, { disposed: false, forceUpdate() {} });
  content.open?.(page);
  return {
    data,
    dane,
    enter(entered) {
      for (const [name, value] of Object.entries(entered)) {
        Object.assign(data, { [name]: value });
        content.change?.(page, name, value);
      }
    },
    next() {
      const errors = content.check?.(page) ?? [];
      if (!errors.length) content.save?.(page);
      return errors.map((error) => (typeof error === 'string' ? error : error.msg));
    },
  };
}
