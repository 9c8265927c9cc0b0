import { Hono } from 'hono';
import { html } from 'hono/html';
import { ValidationUtil } from '#checks/ValidationUtil';
import { readFields } from '../product/readRequest';
import { noticePage } from '../site/noticePage';
import type { Accounts } from './Accounts';
import { WEAK_PASSWORD } from './accountRoutes';

const EXPIRED = noticePage('Ten link już nie działa', html`<p>Poproś w programie o nowy.</p>`);

/** Where the links of the drive's mails lead. */
export function mailedLinks(accounts: Accounts): Hono {
  return new Hono()
    .get('/confirm/:token', (c) => {
      const opened = accounts.open('confirm', c.req.param('token'));
      if (!opened) return c.html(EXPIRED, 404);
      accounts.change(opened.account, { confirmed: 0 });
      return c.html(noticePage('Konto jest gotowe', html`<p>Wróć do programu i zaloguj się.</p>`));
    })
    .get('/reset/:token', (c) => c.html(accounts.open('reset', c.req.param('token')) ? passwordPage() : EXPIRED))
    .post('/reset/:token', async (c) => {
      const opened = accounts.open('reset', c.req.param('token'));
      if (!opened) return c.html(EXPIRED, 404);
      const { password = '' } = await readFields(c);
      if (!ValidationUtil.isValidStrongPassword(password)) return c.html(passwordPage(WEAK_PASSWORD), 400);
      await accounts.changePassword(opened.account, password);
      return c.html(noticePage('Hasło zostało zmienione', html`<p>Wróć do programu i zaloguj się nowym hasłem.</p>`));
    });
}

const passwordPage = (problem = '') =>
  noticePage(
    'Ustaw nowe hasło',
    html`<form method="post">
      <p>${problem}</p>
      <label>Nowe hasło <input type="password" name="password" autocomplete="new-password" required></label>
      <button>Zapisz</button>
    </form>`,
  );
