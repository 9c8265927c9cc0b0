import { expect, test } from 'vitest';
import { briskoEdition } from '#brisko/briskoEdition';
import { SimpleCollection } from '#data/SimpleCollection';
import { registerItemTypes } from '#lists/registerItemTypes';
import { RecordTree } from '#util/RecordTree';
import { connectFeatures } from './connectFeatures';
import { connectPorts } from './connectPorts';
import { fetchDocumentTypes } from './dataTypes';
import { zelvoEdition } from './zelvoEdition';

const files = import.meta.glob<{ ports: Record<string, unknown> }>('../*/ports.ts', { eager: true });
const ports = Object.entries(files).map(([path, { ports }]) => ({ folder: path.split('/')[1], ports, empty: { ...ports } }));

test('every port is filled', async () => {
  RecordTree.init(SimpleCollection);
  connectPorts();
  zelvoEdition.configure();
  connectFeatures();
  zelvoEdition.connect();
  briskoEdition.connect();
  registerItemTypes();
  await fetchDocumentTypes();
  const left = ports.flatMap(({ folder, ports, empty }) =>
    Object.keys(ports).flatMap((name) => (ports[name] === empty[name] ? `${folder}.${name}` : [])),
  );
  expect(left).toEqual([]);
});
