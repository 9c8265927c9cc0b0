import { beginByItself } from '#model/isChanged';
import type { ContentContext } from './ContentContext';
import type { PageContent } from './PageContent';

/** Next, where nothing is wrong: what follows from it nobody has entered who has changed nothing on the page. */
export function leavePage<R>({ save }: PageContent<R>, page: ContentContext<R>, goOn: () => void): void {
  const end = beginByItself(page.isEntered ? null : page.kreator.realForm);
  save?.(page);
  goOn();
  end();
}
