import { Hono } from 'hono';
import { HTTPException } from 'hono/http-exception';
import type { ServiceOptions } from '../options';
import { companies, findCompany } from './companies';

/** The accounts that the example companies have named, in their order. */
const ACCOUNTS = ['08999000000000000000000001', '78999000000000000000000002', '51999000000000000000000003'];

const PATTERNS: Record<string, [pattern: RegExp, message: string]> = {
  nip: [/^\d{10}$/, "Pole 'NIP' ma nieprawidłową długość. Wymagane 10 znaków."],
  regon: [/^(\d{9}|\d{14})$/, "Pole 'REGON' ma nieprawidłową długość. Wymagane 9 lub 14 znaków."],
  account: [/^\d{26}$/, "Pole 'numer konta' ma nieprawidłową długość. Wymagane 26 znaków."],
};

/** The state's list of VAT payers and their accounts, filled with the example companies. */
export function whiteList({ day }: ServiceOptions): Hono {
  const answer = (date: string | undefined, result: object) => {
    if (!date || Number.isNaN(Date.parse(date)) || !/^\d{4}-\d\d-\d\d$/.test(date)) {
      throw new HTTPException(400, { message: "Pole 'data' musi mieć postać RRRR-MM-DD." });
    }
    if (date > day) throw new HTTPException(400, { message: 'Data nie może być datą przyszłą.' });
    const [year, month, dayOfMonth] = day.split('-');
    const requestDateTime = `${dayOfMonth}-${month}-${year} ${new Date().toTimeString().slice(0, 8)}`;
    return { result: { ...result, requestId: `example-${crypto.randomUUID()}`, requestDateTime } };
  };
  return new Hono()
    .get('/api/search/bank-account/:account', (c) => {
      const index = ACCOUNTS.indexOf(valid('account', c.req.param('account')));
      return c.json(answer(c.req.query('date'), { subjects: index < 0 ? [] : [subjectAt(index)] }));
    })
    .get('/api/search/:kind{nip|regon}/:number', (c) => {
      const index = indexOf(c.req.param('kind'), c.req.param('number'));
      return c.json(answer(c.req.query('date'), { subject: index < 0 ? null : subjectAt(index) }));
    })
    .get('/api/check/:kind{nip|regon}/:number/bank-account/:account', (c) => {
      const index = indexOf(c.req.param('kind'), c.req.param('number'));
      const assigned = index >= 0 && ACCOUNTS[index] === valid('account', c.req.param('account'));
      return c.json(answer(c.req.query('date'), { accountAssigned: assigned ? 'TAK' : 'NIE' }));
    });
}

function valid(kind: string, value: string): string {
  const [pattern, message] = PATTERNS[kind];
  if (!pattern.test(value)) throw new HTTPException(400, { message });
  return value;
}

function indexOf(kind: string, number: string): number {
  return companies.indexOf(findCompany({ [kind]: valid(kind, number) })!);
}

function subjectAt(index: number): object {
  const { nazwaPelna, NIP, REGON, KRS, Ulica, NrDomu, KodPocztowy, Miejscowosc } = companies[index];
  return {
    name: nazwaPelna,
    nip: NIP,
    regon: REGON,
    krs: KRS || null,
    statusVat: 'Czynny',
    workingAddress: `${Ulica} ${NrDomu}, ${KodPocztowy} ${Miejscowosc}`,
    residenceAddress: null,
    accountNumbers: [ACCOUNTS[index]],
  };
}
