import { startAnalytics } from './analytics';
import { Consent } from './consent';
import { startLoader } from './loader';

// Loader and statistics listen before the consent is read: it tells of itself once, while it starts.
startAnalytics();
startLoader();
new Consent().start();
