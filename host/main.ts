import { startAnalytics } from './analytics';
import { Consent } from './consent';
import { startLoader } from './loader';
import { firstFiles } from './settings';

for (const href of firstFiles) {
  const link = { rel: 'preload', as: 'fetch', crossOrigin: 'anonymous', fetchPriority: 'low', href };
  document.head.append(Object.assign(document.createElement('link'), link));
}
// The font comes behind the application's script, which it would hold up, and before the first page: no text changes later.
const application = document.querySelector<HTMLLinkElement>('link[rel=modulepreload]');
const fetchFont = () => document.fonts.load(getComputedStyle(document.body).font, 'aą').catch(() => {});
if (!application || performance.getEntriesByName(application.href).length) fetchFont();
else application.addEventListener('load', fetchFont);
// Loader and statistics listen before the consent is read: it tells of itself once, while it starts.
startAnalytics();
startLoader();
new Consent().start();
