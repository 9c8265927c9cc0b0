/*
 * Lets the user id be replaced or removed by hand. Typing changes only the local state; the
 * account is written when a button is pressed.
 */
import { useState } from 'react';
import { ZelvoModel } from '#settings/ZelvoModel';
import { Input } from '#ui/Input';
import { DebugButtons } from './DebugButtons';
import { DebugPanel } from './DebugPanel';

/** Under which id the log server and new returns know the user. */
export function DebugUserId() {
  const [userId, setUserId] = useState('');
  const keep = (id: string | null) => {
    // Written before the state, so that the render that follows reads the new id for the
    // placeholder. Wyczyść passes null, whereas Ustaw passes the text just as it stands in the
    // field. The ZelvoModel instance has to exist by then.
    ZelvoModel.instance!.account.userID = id;
    setUserId(id ?? '');
  };
  return (
    <DebugPanel title="UserId">
      <div className="row">
        <b id="debug-user">Ustaw własne userID:</b>
        <Input
          aria-labelledby="debug-user"
          placeholder={ZelvoModel.getUserID()}
          value={userId}
          onChange={({ target }) => setUserId(target.value)}
        />
        <DebugButtons actions={{ Ustaw: () => keep(userId), Wyczyść: () => keep(null) }} />
      </div>
    </DebugPanel>
  );
}
