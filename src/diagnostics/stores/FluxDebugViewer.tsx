import { useState } from 'react';
import { getStoreInfo } from '#actions/FluxDebug';
import type { FluxStore } from '#actions/FluxStore';
import { ItemDefinitions } from '#lists/ItemDefinitions';
import { JSONTree, membersOf } from './JSONTree';

/** A store with all that stand below it, as they are when the viewer opens. */
export function FluxDebugViewer({ store }: { store: FluxStore }) {
  const [info] = useState(() => membersOf({ ...getStoreInfo(store), ItemDefinitions: { ...ItemDefinitions } })!);
  return (
    <div className="FluxDebugViewer">
      {info.map(([name, value]) => (
        <JSONTree key={name} name={name} value={value} />
      ))}
    </div>
  );
}
