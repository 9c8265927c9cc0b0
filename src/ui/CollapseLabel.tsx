import { type ReactNode, useState } from 'react';
import { Icons } from '#settings/Icons';
import { Icon } from './Icon';

interface CollapseLabelProps {
  content: ReactNode;
  short: string;
  /** The button that opens the text, and that which closes it. */
  more?: string;
  less?: string;
}

/** A long text, of which a short form stands there until the user wants to read on. */
export function CollapseLabel({ content, less = 'mniej', more = 'więcej', short }: CollapseLabelProps) {
  const [isExpanded, setExpanded] = useState(false);
  return (
    <p className="desc">
      {isExpanded ? content : short}{' '}
      <button type="button" className="link" aria-expanded={isExpanded} onClick={() => setExpanded(!isExpanded)}>
        {isExpanded ? less : more} <Icon icon={isExpanded ? Icons.CHEVRON_UP : Icons.CHEVRON_DOWN} size={12} />
      </button>
    </p>
  );
}
