import type { ReactNode } from 'react';
import type { DBPersonCompany } from '#data/DBPersonCompany';
import { Icons } from '#settings/Icons';
import { Icon } from '#ui/Icon';
import { Paper } from '#ui/Paper';
import { ViewComponent } from '#ui/ViewComponent';
import { type CompanyInfo, LoadPersonCompanyInfoOperation } from './LoadPersonCompanyInfoOperation';

interface PersonCompanyInfoBoxState {
  expanded: boolean;
  info: CompanyInfo[];
}

/** A company or person by name; what else is known of it opens below. */
export class PersonCompanyInfoBox extends ViewComponent<{ data: DBPersonCompany }, PersonCompanyInfoBoxState> {
  override getInitialState() {
    return { expanded: false, info: [] };
  }

  override async componentDidMount(): Promise<void> {
    const info = await new LoadPersonCompanyInfoOperation(this.props.data).asyncExecute();
    if (!this.disposed) this.setState({ info });
  }

  override render(): ReactNode {
    const { data } = this.props;
    const { expanded, info } = this.state;
    return (
      <Paper className="PersonCompanyInfoBox">
        <button type="button" className="header" aria-expanded={expanded} onClick={() => this.setState({ expanded: !expanded })}>
          <Icon icon={data.getIcon()} />
          <span>{data.getFullTitle()}</span>
          <Icon icon={expanded ? Icons.CHEVRON_UP : Icons.CHEVRON_DOWN} size={18} />
        </button>
        {expanded && (
          <ul>
            {info.map(({ label, prop, value }) => (
              <li key={prop}>
                {label}: {value}
              </li>
            ))}
          </ul>
        )}
      </Paper>
    );
  }
}
