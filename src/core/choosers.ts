import type { ReactNode } from 'react';
import type { DBUser } from '#data/DBUser';

/** The choosers of profile and account in toolbar and menu; the folder that draws them puts them in. */
export const choosers = {
  profile(_allowSelect: boolean): ReactNode {
    return null;
  },
  user(_user: DBUser | null, _modifier: 'toolbar' | 'menu'): ReactNode {
    return null;
  },
};
