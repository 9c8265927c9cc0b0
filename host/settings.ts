import { page } from './page';

const { services = new URL('.', location.href).href, sites, secure, editions } = page.installation ?? {};
// The application tells of what has another kind: until then the page does without it.
const here = String(services).replace(/\/$/, '');
const { zelvo = here, forms = here } = sites ?? {};

/** The site of each edition, and the partner code that links of this page to it carry. */
export const settings = {
  zelvo: { site: zelvo, partner: 'zelvo' },
  forms: { site: forms, partner: 'brisko' },
  inbox: { site: forms, partner: 'eskrzynka' },
  invoice: { site: forms, partner: 'faktury' },
  ...editions,
};

/** What the application asks its services first, under the addresses at which it does. */
export const firstFiles = [
  `${secure?.zelvo ?? `${here}/secure`}/files/brisko/wersja.xml`,
  `${secure?.forms ?? `${here}/secure`}/files/brisko/def_forms_online.json`,
];
