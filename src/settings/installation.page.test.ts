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
  expect([servicesAddress, productionServers]).toEqual(['https://uslugi.example/pit', { drive: 'https://dysk.example' }]);
  const servers = { production: { api: '/api', drive: '/drive' }, test: { api: '/test' } };
  expect(installed('deployment', { servers, mailboxes: ['a', 'b'], pages: {}, name: 'x' })).toEqual({
    servers: { production: { api: '/api', drive: 'https://dysk.example' }, test: { api: '/test' } },
    mailboxes: ['pomoc@pit.example'],
    pages: { '0000038254': 'fundacja' },
    name: 'x',
    goverment: {},
  });
  expect(told.mock.calls).toEqual([['settings.js', 'There is no setting "goverment".']]);
});
