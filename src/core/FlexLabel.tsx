import type { CSSProperties } from 'react';
import { wholeNames } from '#ui/wholeNames';

/** The title of a page in its toolbar. The more letters for the width there is, the smaller they are. */
export function FlexLabel({ value }: { value: string | null | undefined }) {
  return (
    <h1 className="ui-FlexLabel" title={value ?? undefined}>
      <span style={{ '--letters': value?.length || 1 } as CSSProperties}>{wholeNames(value)}</span>
    </h1>
  );
}
