/*
 * Answers lookups of companies by NIP, REGON or KRS, as a whole record or as the tax number alone.
 * Both routes go through find, whose exceptions become the 400 or 404 response.
 */
import { Hono } from 'hono';
import { HTTPException } from 'hono/http-exception';
import { type Company, findCompany } from './companies';

/** Looks companies up for the application. */
export function businessRegister(): Hono {
  return new Hono().get('/gus', (c) => c.json(find(c.req.query())));
}

/** Tells the tax number of a company in the court register. */
export function courtRegister(): Hono {
  return new Hono().get('/index.php', (c) => c.json({ praw_nip: find({ krs: c.req.query('krs') }).NIP }));
}

function find(query: { nip?: string; regon?: string; krs?: string }): Company {
  const { nip, regon, krs } = query;
  const given = [nip, regon, krs].filter(Boolean);
  // Empty parameters were dropped above, but one malformed number refuses the query even beside a
  // good one.
  if (!given.length || given.some((number) => !/^\d{9,14}$/.test(number!))) {
    throw new HTTPException(400, { message: 'Podaj numer NIP, REGON albo KRS' });
  }
  const company = findCompany({ nip, regon, krs });
  if (!company) throw new HTTPException(404, { message: 'Nie znaleziono firmy' });
  return company;
}
