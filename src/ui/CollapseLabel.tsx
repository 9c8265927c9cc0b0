import { useState } from 'react';
import { Icons } from '#settings/Icons';
import { Icon } from '#ui/Icon';

/** A long text, of which a short form stands there until the user wants to read on. */
export function CollapseLabel({ content, short }: { content: string; short: string }) {
  const [isExpanded, setExpanded] = useState(false);
  return (
    <p className="desc">
      {isExpanded ? content : short}{' '}
      <button type="button" className="link" aria-expanded={isExpanded} onClick={() => setExpanded(!isExpanded)}>
        {isExpanded ? 'mniej ' : 'więcej '}
        <Icon icon={isExpanded ? Icons.CHEVRON_UP : Icons.CHEVRON_DOWN} size={12} />
      </button>
    </p>
  );
}
