import { expect, test, vi } from 'vitest';
import { ActionsTypes } from '#actions/ActionsTypes';
import { AppController } from '#actions/AppController';
import { DBOrganization } from '#data/DBOrganization';
import { DBUser } from '#data/DBUser';
import { press } from '#testing/controls';
import { mount } from '#testing/mount';
import { PopupManager } from '#ui/PopupManager';
import { BriskoAccountUserHelper } from './BriskoAccountUserHelper';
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
  press('Zaloguj się');
  expect(handle.mock.calls.map(([action]) => action.type)).toEqual([ActionsTypes.APP_USER_LOGOUT, ActionsTypes.APP_USER_LOGIN]);
});
