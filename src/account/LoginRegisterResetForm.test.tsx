import { beforeEach, expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { KavelDriveActions } from '#drive/KavelDriveActions';
import { KavelDriveLoginRegisterVO } from '#drive/KavelDriveLoginRegisterVO';
import { BaseForm } from '#fields/BaseForm';
import { FaultVO } from '#lib/FaultVO';
import { SettingsModel } from '#settings/SettingsModel';
import { control, press, type } from '#testing/controls';
import { mount } from '#testing/mount';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { LoginRegisterResetForm } from './LoginRegisterResetForm';

const { CHANGE_PASS, DELETE_ACCOUNT, LOGIN, REGISTER } = KavelDriveActions;
const PASSWORD = 'Zielony!Kot7';
const onClose = vi.fn();
let errors: string[];

beforeEach(() => {
  errors = [];
  onClose.mockClear();
  SettingsModel.removeProperty(SettingsModel.USER_EMAIL);
  vi.spyOn(BaseForm, 'showValidationErrors').mockImplementation((list) => {
    errors = list.map((error) => (typeof error === 'string' ? error : `${error.label}: ${error.msg}`));
  });
});

function open(type: string, data = new KavelDriveLoginRegisterVO()): KavelDriveLoginRegisterVO {
  mount(<LoginRegisterResetForm {...{ type, data, onClose }} view="" />);
  return data;
}

const entered = {
  firstName: 'Jan',
  login: 'jan@example.pl',
  loginConfirm: 'jan@example.pl',
  password: PASSWORD,
  passwordConfirm: PASSWORD,
  regulamin: true,
  elektroniczna: true,
};

test.each<[string, Partial<KavelDriveLoginRegisterVO>, string[]]>([
  ['all that is needed', {}, []],
  [
    'another password and no terms',
    { regulamin: false, passwordConfirm: '?' },
    ['Powtórz hasło: Podane hasła nie są identyczne', 'Akceptacja Regulaminu: Wypełnienie tego pola jest wymagane'],
  ],
  ['two addresses', { loginConfirm: 'jan@example.com' }, ['Powtórz e-mail: Podane adresy e-mail nie są zgodne']],
  ['two passwords', { passwordConfirm: 'Zielony!Kot' }, ['Powtórz hasło: Podane hasła nie są identyczne']],
  ['a weak one', { password: 'zielonykot', passwordConfirm: 'zielonykot' }, [`: ${T.cloudPasswordInfo}`]],
])('a registration with %s', async (_, others, expected) => {
  const data = open(REGISTER);
  for (const [name, value] of Object.entries({ ...entered, ...others })) {
    Object.assign(data, { [name]: value });
    data.notifyChange(name);
  }
  await expect.poll(() => control('Imię').value).toBe('Jan');
  press('Zarejestruj');
  await expect.poll(() => errors).toEqual(expected);
  expect(onClose).toHaveBeenCalledTimes(expected.length ? 0 : 1);
});

test('one box gives all consents, and is empty again when one is taken back', async () => {
  const data = open(REGISTER);
  const [all, terms] = document.querySelectorAll<HTMLInputElement>('input[type=checkbox]');
  all.click();
  await expect.poll(() => terms.checked).toBe(true);
  expect(data).toMatchObject({ regulamin: true, elektroniczna: true, marketingowa: true });
  terms.click();
  await expect.poll(() => all.checked).toBe(false);
  expect(data).toMatchObject({ regulamin: false, elektroniczna: true });
});

test('another view keeps the address and forgets the password; the refusal goes when the user types', async () => {
  const data = open(LOGIN);
  type(control('E-mail'), 'jan@example.pl');
  type(control('Hasło'), 'Kot');
  data.errors = [new FaultVO(400, 'Konto użytkownika nie zostało zweryfikowane')];
  await expect.poll(() => document.body.textContent).toContain('Wyślij ponownie link aktywacyjny');
  type(control('Hasło'), 'Kotek');
  expect(data.errors).toBeNull();
  press('Zarejestruj się!');
  await expect.poll(() => control('E-mail').value).toBe('jan@example.pl');
  expect(control('Hasło').value).toBe('');
});

test('who has lost the login is not offered a new account, also after a wrong password', async () => {
  const data = new KavelDriveLoginRegisterVO();
  data.errors = [new FaultVO(401, 'Utracono połączenie')];
  open(LOGIN, data);
  data.errors = [new FaultVO(400, 'Błędne hasło')];
  await expect.poll(() => document.body.textContent).toContain('Błędne hasło');
  expect(document.body.textContent).not.toContain('Nie posiadasz konta?');
});

test('a proposed password stands in both fields as it is shown, whatever signs it has', async () => {
  const alert = vi.spyOn(Dialogs, 'alert').mockResolvedValue();
  const data = open(CHANGE_PASS);
  press('Podpowiedz bezpieczne hasło');
  await expect.poll(() => control('Powtórz nowe hasło').value).toBe(data.password);
  expect(mount(alert.mock.lastCall![0]).host.querySelector('b')!.textContent).toBe(data.password);
});

test('an account is deleted only by who says so twice', async () => {
  const confirm = vi.spyOn(Dialogs, 'confirm').mockResolvedValue(true);
  open(DELETE_ACCOUNT, Object.assign(new KavelDriveLoginRegisterVO(), entered));
  press('Usuń konto');
  await expect.poll(() => confirm).toHaveBeenCalledOnce();
  expect(onClose).not.toHaveBeenCalled();
  confirm.mockResolvedValue(false);
  await userEvent.type(control('Hasło'), '{Enter}');
  await expect.poll(() => onClose).toHaveBeenCalledOnce();
});

test('a password can be seen, and the field tells of Caps Lock', async () => {
  open(LOGIN);
  const field = control('Hasło');
  await userEvent.type(field, 'Kot');
  document.querySelector<HTMLElement>('[aria-label="Pokaż hasło"]')!.click();
  await expect.poll(() => field.type).toBe('text');
  field.dispatchEvent(new KeyboardEvent('keyup', { key: 'A', modifierCapsLock: true, bubbles: true }));
  await expect.poll(() => document.body.textContent).toContain('Caps Lock jest włączony');
});

test.each([
  [null, true],
  ['{"account":"ola@example.pl"}', false],
])('whoever logs in is told that he gets what was saved here without an account (note: %s)', async (note, isTold) => {
  localStorage.setItem('table.forms.p.id1', 'PIT-37');
  if (note) localStorage.setItem('table.drive_notes.id1', note);
  open(LOGIN);
  await expect.poll(() => control('E-mail')).toBeTruthy();
  expect(document.body.textContent!.includes('bez logowania trafią na to konto')).toBe(isTold);
});
