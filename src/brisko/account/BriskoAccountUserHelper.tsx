import type { ReactNode } from 'react';
import type { DBOrganization } from '#data/DBOrganization';
import type { DBUser } from '#data/DBUser';

/** Tells for whom a user works. */
export class BriskoAccountUserHelper {
  static isOrganizationOwner({ email, organization }: DBUser): boolean {
    return Boolean(organization?.owner) && organization!.owner.email === email;
  }

  static getOwnerTitle(organization: DBOrganization): string | undefined {
    return organization.owner?.name || organization.owner?.email;
  }

  /** The line below a user's name; there is none for who works for himself. */
  static getWorkingTitleComponent(user: DBUser): ReactNode {
    const { organization } = user;
    if (!organization) return null;
    const company = <b>{organization.company_name}</b>;
    const owner = <b>{BriskoAccountUserHelper.getOwnerTitle(organization)}</b>;
    if (BriskoAccountUserHelper.isOrganizationOwner(user)) {
      if (!organization.company_name) return null;
      return <div className="organizationWorkingTitle">Pracujesz jako właściciel konta firmy {company}</div>;
    }
    if (!organization.company_name) {
      return <div className="organizationWorkingTitle">Pracujesz w ramach konta zarządzanego przez użytkownika {owner}</div>;
    }
    return (
      <div className="organizationWorkingTitle">
        Pracujesz w ramach konta firmy {company}
        <br />
        (zarządzanego przez użytkownika {owner})
      </div>
    );
  }
}
