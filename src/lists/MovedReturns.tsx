import { StoredValue } from '#data/StoredValue';
import { LocalStorageProxy } from '#util/LocalStorageProxy';
import { HomeLink } from './HomeBox';

/**
 * Earlier releases took returns along when their owner logged in to the forms edition beside this one, and left a copy for the
 * service. He reads where they are.
 */
export function MovedReturns({ year }: { year: string }) {
  if (!LocalStorageProxy.getKeys().some((key) => key.startsWith('backup.forms.') && isOfYear(key, year))) return null;
  return (
    <span>
      {' '}
      Deklaracje, które były tu zapisane, znajdziesz po zalogowaniu <HomeLink onClick={showThem}>na Dysku brisko</HomeLink>.
    </span>
  );
}

const showThem = () => location.assign('forms.html#/moje-formularze');

function isOfYear(key: string, year: string): boolean {
  try {
    return StoredValue.readMembers(LocalStorageProxy.getItem(key)!).extraData?.Rok === year;
  } catch {
    return false;
  }
}
