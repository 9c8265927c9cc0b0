import { Config } from '#settings/Config';
import { features } from '#settings/features';

let loading: Promise<unknown> | null = null;

/**
 * Asks the publisher's script, in his own editions, who is logged in there: it leaves what addresses of the account tell of that.
 * Only a script that the installation names is loaded, and once; without it everything goes on.
 */
export async function loadPublisherLogin(): Promise<void> {
  const { integrity, script: src } = features.publisherLogin;
  const { isDezozezoruz, isOlvar } = Config.PARTNER_CONFIG ?? {};
  if (!src.startsWith('https://') || !(isOlvar || isDezozezoruz)) return;
  loading ??= new Promise((done) => {
    const script = document.createElement('script');
    document.head.append(Object.assign(script, { crossOrigin: 'anonymous', integrity, src, onload: done, onerror: done }));
  });
  await loading;
}
