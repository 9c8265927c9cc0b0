/*
 * Checks how an installation's settings are laid over the usual ones, and which are refused. The
 * module reads `host.installation` while it is evaluated, so each test sets that global first and
 * then imports a copy under its own query, as a cached copy would keep earlier settings. One test
 * follows accepted settings through the merge, the other runs a table of single cases.
 */
import { expect, test, vi } from 'vitest';
import { host } from './host';

test('an installation says what it has of its own; all else holds, and a slip is told', async () => {
  const told = vi.spyOn(console, 'error').mockImplementation(() => {});
  host.installation = {
    services: 'https://uslugi.example/pit/',
    servers: { production: { drive: 'https://dysk.example' } },
    mailboxes: ['pomoc@pit.example'],
    pages: { '0000038254': 'fundacja' },
    goverment: {},
  };
  // It reads them once: this is a copy that does so now.
  const copy = './installation.ts?now';
  const { installed, productionServers, servicesAddress } = (await import(
    /* @vite-ignore */ copy
  )) as typeof import('./installation');
  expect(servicesAddress).toBe('https://uslugi.example/pit');
  expect(productionServers({ api: '/api', drive: '/drive' })).toEqual({ api: '/api', drive: 'https://dysk.example' });
  const servers = { production: { api: '/api', drive: '/drive' }, test: { api: '/test' } };
  // Groups merge member by member, so production keeps its `api`, but a list is replaced whole. An
  // unknown name is still copied into the result.
  expect(installed('deployment', { servers, mailboxes: ['a', 'b'], pages: {}, name: 'x' })).toEqual({
    servers: { production: { api: '/api', drive: 'https://dysk.example' }, test: { api: '/test' } },
    mailboxes: ['pomoc@pit.example'],
    pages: { '0000038254': 'fundacja' },
    name: 'x',
    goverment: {},
  });
  // The key 0000038254 is new as well, but only names made of letters alone are reported.
  expect(told.mock.calls).toEqual([['settings.js', 'There is no setting "goverment".']]);
});

// A null fault means the settings are taken: 5 passes for `name`, since strings and numbers count
// as one kind.
test.each([
  [{ servers: 'https://dysk.example' }, '„servers” ma być obiektem'],
  [{ servers: { production: null } }, '„production” ma być obiektem'],
  [{ mailboxes: 'pomoc@pit.example' }, '„mailboxes” ma być listą'],
  [{ name: null }, '„name” ma być tekstem'],
  [{ maker: null }, '„maker” ma być obiektem'],
  [{ services: {} }, '„services” ma być tekstem'],
  [{ servers: { production: { api: null } } }, '„api” ma być tekstem'],
  [{ cookiePartners: 'nikt' }, '„cookiePartners” ma być obiektem'],
  [{ cookiePartners: { st_storage: ['https://licznik.example'] } }, '„st_storage” ma być obiektem'],
  [{ editions: { forms: 'https://druki.example' } }, '„forms” ma być obiektem'],
  ['https://uslugi.example', '„installation” ma być obiektem'],
  [{ cookiePartners: { st_storage: {} }, name: 5 }, null],
])('the settings %j are refused in words, or taken: %s', async (installation, fault) => {
  const told = vi.spyOn(console, 'error').mockImplementation(() => {});
  host.installation = installation as typeof host.installation;
  const copy = `./installation.ts?${encodeURIComponent(JSON.stringify(installation))}`;
  // Some rows throw during the import, others in the calls after it; the async function turns both
  // into a rejection.
  const read = async () => {
    const { installed, productionServers } = (await import(/* @vite-ignore */ copy)) as typeof import('./installation');
    // `maker: null` survives the import, because a destructuring default replaces only undefined;
    // this call refuses it.
    installed('maker', {});
    installed('deployment', { servers: { production: productionServers({ api: '/api' }) }, mailboxes: ['a'], name: 'x' });
  };
  if (fault) await expect(read()).rejects.toThrow(`settings.js: ${fault}`);
  else await read();
  expect(told).not.toHaveBeenCalled();
});
