/*
 * Offers a visitor two example PIT-11 forms, first as a page with a link back to the application
 * and then as JSON that carries each form as XML. Both routes draw on PAY, and write joins a job
 * with the company at the same index and with the first of VISITORS.
 */
import { Hono } from 'hono';
import { html } from 'hono/html';
import { DBPersonCompany } from '#data/DBPersonCompany';
import { DanePrzychody } from '#pit/DanePrzychody';
import { Config } from '#settings/Config';
import { RecordTree } from '#util/RecordTree';
import { VISITORS } from '../epit/PreparedPerson';
import type { ServiceOptions } from '../options';
import { noticePage } from '../site/noticePage';
import { companies } from './companies';

/** Two jobs of one visitor. */
const PAY = [
  { przychStosPracy: 60_000, kosztStosPracy: 3000, zalStosPracy: 2300, skladkiSpol: 8226, skladkiZdrow: 4000 },
  { przychStosPracy: 12_000, kosztStosPracy: 3000, zalStosPracy: 800, skladkiSpol: 1645, skladkiZdrow: 800 },
];

/** Hands over the PIT-11 forms that employers have left there for the visitor. */
export const employersForms = ({ site = '/' }: ServiceOptions) =>
  new Hono()
    .get('/', (c) => {
      const content = html`<p>Pracodawcy przekazali Ci ${PAY.length} formularze PIT-11.</p>
        <footer><a href="${site}?dorvik=1">Rozlicz je w Programie Zelvo</a></footer>`;
      return c.html(noticePage('Twoje formularze PIT-11', content));
    })
    .get('/zelvo_api/get/:year', (c) => {
      const year = c.req.param('year');
      // A year other than the current one gets an empty list, not an error.
      return c.json({ data: { forms: year === Config.AKTUALNY_ROK ? PAY.map((pay, index) => write(year, index, pay)) : [] } });
    });

function write(year: string, index: number, pay: object): object {
  // The index pairs jobs with employers, so PAY must not grow longer than companies: destructuring
  // a missing one would throw.
  const { nazwaPelna, NIP } = companies[index];
  const person = Object.assign(new DBPersonCompany(), {
    PESEL: VISITORS[0].id,
    pierwszeImie: 'Jan',
    nazwisko: 'Przykładowy',
  });
  const income = Object.assign(new DanePrzychody(), { ...pay, nazwa: nazwaPelna, nip: NIP, stosunek_pracy: '2' });
  const incomes = { item: income.serializeToXML() };
  // The income is nested inside its person, and each list wraps its entries in item.
  const tree = {
    Profiles: { item: { PersonCompanyList: { item: { ...person.serializeToXML(), przychodyPIT37_36_38_39Arr: incomes } } } },
  };
  const xmlFileContent = RecordTree.printXML({ root: 'data', tree });
  return { year, form_symbol: 'PIT-11 (29)', title: `PIT-11 (29) od ${nazwaPelna}`, xmlFileContent };
}
