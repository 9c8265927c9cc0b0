import { useUser } from '../session/useUser';
import { UserChooser } from './UserChooser';

/** Who is signed in at the moment. */
export function BriskoUserChooser({ modifier }: { modifier: 'toolbar' | 'menu' }) {
  return <UserChooser {...{ modifier }} user={useUser()} />;
}
