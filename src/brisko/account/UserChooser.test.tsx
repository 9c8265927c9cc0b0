import { expect, test, vi } from 'vitest';
import { ActionsTypes } from '#actions/ActionsTypes';
import { AppController } from '#actions/AppController';
import { DBOrganization } from '#data/DBOrganization';
import { DBPartnerDef } from '#data/DBPartnerDef';
import { DBUser } from '#data/DBUser';
import { Config } from '#settings/Config';
import { features } from '#settings/features';
import { press } from '#testing/controls';
import { mount } from '#testing/mount';
import { PopupManager } from '#ui/PopupManager';
import { BriskoAccountUserHelper } from './BriskoAccountUserHelper';
import { UserApi } from './UserApi';
import { generateAvatarInitials, generateBackgroundColor, UserAvatar } from './UserAvatar';
import { UserChooser } from './UserChooser';

const userOf = (members: Partial<DBUser>) => Object.assign(new DBUser(), { email: 'jan@example.pl' }, members);

test('a user without a picture has his initials on a colour of his own', async () => {
  expect(['jan', 'Jan Maria Nowak', ' jan'].map(generateAvatarInitials)).toEqual(['J', 'JM', 'J']);
  expect(['1', '140000'].map(generateBackgroundColor)).toEqual(['hsl(49, 70%, 46%)', 'hsl(-133, 70%, 73%)']);
  const { host } = mount(<UserAvatar data={{ id: '1', name: 'Jan Nowak', avatar_path: 'data:,?a=1' }} />);
  expect(host.querySelector('img')!.getAttribute('src')).toMatch(/^data:,\?a=1&w=30&h=30&noCache=/);
  await expect.poll(() => host.querySelector<HTMLElement>('.UserAvatar')!.dataset.text).toBe('JN');
});

const owner = { name: 'Ewa', email: 'ewa@example.pl' };

test.each([
  [{ owner: { name: 'Jan', email: 'jan@example.pl' }, company_name: 'ABC' }, 'Pracujesz jako właściciel konta firmy ABC'],
  [{ owner: { name: 'Jan', email: 'jan@example.pl' } }, ''],
  [{ owner, company_name: 'ABC' }, 'Pracujesz w ramach konta firmy ABC(zarządzanego przez użytkownika Ewa)'],
  [{ owner: { ...owner, name: '' } }, 'Pracujesz w ramach konta zarządzanego przez użytkownika ewa@example.pl'],
])('whom a user works for: %o', (organization, line) => {
  const user = userOf({ organization: Object.assign(new DBOrganization(), organization) });
  const { host } = mount(BriskoAccountUserHelper.getWorkingTitleComponent(user));
  expect(host.textContent).toBe(line);
});

test('the chooser names the user and leads to his account; a stranger may sign in', async () => {
  const handle = vi.spyOn(AppController, 'handleAction').mockReturnValue(undefined);
  mount(<PopupManager />);
  const { host, render } = mount(<UserChooser user={userOf({ name: 'Jan Nowak' })} modifier="menu" />);
  host.querySelector('button')!.click();
  await expect.poll(() => document.body.textContent).toContain('Witaj, Jan Nowak!');
  press('Wyloguj');
  await expect.poll(() => document.querySelector('.UserAccountInfo')).toBeNull();
  render(<UserChooser user={null} modifier="menu" />);
  expect(host.textContent).toBe('Niezalogowany');
  host.querySelector('button')!.click();
  await expect.poll(() => document.body.textContent).toContain('Nie jesteś zalogowany');
  // Whoever came by keyboard goes on there.
  await expect.poll(() => document.activeElement?.textContent).toBe('Zaloguj się');
  press('Zaloguj się');
  expect(handle.mock.calls.map(([action]) => action.type)).toEqual([ActionsTypes.APP_USER_LOGOUT, ActionsTypes.APP_USER_LOGIN]);
});

test('in the publisher’s edition an address of the account tells who is logged in there, by a script that is named and loaded once', async () => {
  const partner = Object.assign(new DBPartnerDef('abc'), { type: 'olvar' });
  vi.spyOn(Config, 'PARTNER_CONFIG', 'get').mockReturnValue(partner);
  const scripts = vi.spyOn(document.head, 'append').mockImplementation((script) => {
    vi.stubGlobal('IsLogged', () => '1');
    vi.stubGlobal('GetCurrentToken', () => 'token-1');
    (script as HTMLScriptElement).onload!(new Event('load'));
  });
  const { publisherLogin } = features;
  for (const address of ['', 'http://publisher.example/login.js']) {
    publisherLogin.script = address;
    expect(await UserApi.makeURL('/user/settings')).not.toContain('token-1');
  }
  publisherLogin.script = 'https://publisher.example/login.js';
  for (const path of ['/user/settings', '/user/klienci']) expect(await UserApi.makeURL(path)).toContain('olvartoken=token-1');
  expect(scripts).toHaveBeenCalledOnce();
  publisherLogin.script = '';
});
