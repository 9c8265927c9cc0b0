import { startAnalytics } from './analytics';
import { Consent } from './consent';
import { startLoader } from './loader';
import { firstFiles } from './settings';

for (const href of firstFiles) {
  const link = { rel: 'preload', as: 'fetch', crossOrigin: 'anonymous', fetchPriority: 'low', href };
  document.head.append(Object.assign(document.createElement('link'), link));
}
// Loader and statistics listen before the consent is read: it tells of itself once, while it starts.
startAnalytics();
startLoader();
new Consent().start();
