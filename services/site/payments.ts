import { Hono } from 'hono';
import { html } from 'hono/html';
import { readFields } from '../product/readRequest';
import { noticePage } from './noticePage';

/** Stands in for the payment operator: shows what would be paid, and takes no money. */
export const payments = () =>
  new Hono().post('/*', async (c) => {
    const fields = Object.entries(await readFields(c));
    const rows = fields.map(([name, value]) => html`<tr><th>${name}</th><td>${value}</td></tr>`);
    return c.html(
      noticePage(
        'Płatność przykładowa',
        html`<p>W tej instalacji nie ma operatora płatności: nic nie zostanie pobrane. Otrzymałby te dane:</p>
          <table>${rows}</table>`,
      ),
    );
  });
