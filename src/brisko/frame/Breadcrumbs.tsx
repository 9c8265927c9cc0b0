import { Icons } from '#settings/Icons';
import { Icon } from '#ui/Icon';

export interface Breadcrumb {
  /** Without a name it is not shown. */
  name: string;
  /** The route it leads to. */
  url: string;
  /** Leads somewhere although `url` is empty: to the start page. */
  clickable?: boolean;
}

interface BreadcrumbsProps {
  items: Breadcrumb[];
  navigateAction: (url: string) => void;
}

/** The trail from the start page to the current one, on one line. */
export function Breadcrumbs({ items, navigateAction }: BreadcrumbsProps) {
  return (
    <div className="breadcrumbs">
      {items.map(({ clickable, name, url }, index) => {
        if (!name) return null;
        const content = (
          <>
            {index > 0 && <Icon className="breadcrumbs__icon" modifier="white" icon={Icons.CHEVRON_RIGHT} size={14} />}
            <span>{name}</span>
          </>
        );
        return url || clickable ? (
          <button
            key={name}
            type="button"
            className="breadcrumbs__item breadcrumbs__item--clickable"
            onClick={() => navigateAction(url)}
          >
            {content}
          </button>
        ) : (
          <div key={name} className="breadcrumbs__item">
            {content}
          </div>
        );
      })}
    </div>
  );
}
