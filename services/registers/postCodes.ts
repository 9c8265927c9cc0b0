import { Hono } from 'hono';
import { HTTPException } from 'hono/http-exception';
import table from './postCodes.csv?raw';

/** True codes, but few of them: those of towns with a court or a tax office. */
const addresses = new Map(
  table
    .trim()
    .split('\n')
    .map((line) => {
      const [code, miejscowosc, gmina, powiat, wojewodztwo] = line.split(';');
      return [code, { ulica: '', miejscowosc, poczta: miejscowosc, powiat, gmina, wojewodztwo }];
    }),
);

/** Tells the addresses of a post code. */
export function postCodes(): Hono {
  return new Hono().get('/pna.php', (c) => {
    const code = c.req.query('kody') ?? '';
    if (!/^\d\d-\d{3}$/.test(code)) throw new HTTPException(400, { message: 'Kod pocztowy ma postać 00-000' });
    const address = addresses.get(code);
    return c.json(address ? [address] : []);
  });
}
