import { Hono } from 'hono';
import { HTTPException } from 'hono/http-exception';
import { deployment } from '#settings/deployment';
import list from '../../public/data/def_o.json';

const { directory } = deployment.organisations;
const offered = list.data;
/** Numbers up to this one have been given to companies and organisations. */
const LAST_NUMBER = 1_300_000;

/** Handed out as a copy: the server writes into what it gets. */
const SVG = { 'Content-Type': 'image/svg+xml' };
const LOGO = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 106 106"><rect width="106" height="106" rx="12" fill="#e8f3dc"/>
<path d="M53 82 27 56a16 16 0 0 1 26-18 16 16 0 0 1 26 18z" fill="#84c341"/></svg>`;

/** Draws organisations for the taxpayer to choose from, and checks typed numbers. */
export function organisations(): Hono {
  return new Hono()
    .get('/randomOPP', (c) => {
      const count = c.req.query('num') ?? String(offered.length);
      if (!/^[1-9]\d?$/.test(count)) throw new HTTPException(400, { message: 'Liczba organizacji jest nieprawidłowa' });
      const drawn = draw(Number(count));
      if (!c.req.query('banner')) return c.json(drawn.map(({ id }) => id));
      return c.json({ source: new URL(`${directory}/banner/${drawn[0].id}.svg`, c.req.url).href, url: drawn[0].url });
    })
    .get('/checkOPP', (c) => {
      const krs = c.req.query('opp') ?? '';
      if (!/^\d{10}$/.test(krs)) return c.json({ status: 1, msg: 'Numer KRS ma dziesięć cyfr.' });
      // Which of the true numbers belong to charities only the state's list tells.
      const exists = offered.some(({ id }) => id === krs) || (Number(krs) > 0 && Number(krs) <= LAST_NUMBER);
      return c.json(exists ? { status: 0, msg: '' } : { status: 1, msg: 'Nie ma organizacji o takim numerze KRS.' });
    });
}

/** Tells the details of organisations and the organisations of example communes, a commune for each voivodeship. */
export function organisationDirectory(): Hono {
  return new Hono()
    .get('/api/krs/:krs', (c) => c.json(describe(find(c.req.param('krs')))))
    .get('/api/gid/:group', (c) => c.json(describe(findByPlace(c.req.param('group')))))
    .get('/api/govep/:commune', (c) => {
      const chosen = findByPlace(c.req.param('commune'));
      const opp = offered.filter(({ woj }) => woj === chosen.woj);
      return c.json({
        area: {
          gv_name: `Gmina Przykładowa (${chosen.woj})`,
          gv_herb: new URL(`${directory}/opplogo/0000000000.png`, c.req.url).href,
        },
        opp,
      });
    })
    .get('/opplogo/0000000000.png', (c) => c.body(LOGO, 200, { ...SVG }))
    .get('/banner/:file{\\d+\\.svg}', (c) => {
      const name = find(c.req.param('file').replace('.svg', '')).nazwa;
      const text = `<text x="375" y="62" text-anchor="middle" font-family="sans-serif" font-size="26" fill="#33691e">${name}</text>`;
      const board = '<rect width="750" height="100" rx="12" fill="#e8f3dc"/>';
      return c.body(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 750 100">${board}${text}</svg>`, 200, { ...SVG });
    });
}

/** The picture of an organisation that has none of its own. */
export function organisationLogo(): Hono {
  return new Hono().get('/pit2013/Assets/cimages/opp.png', (c) => c.body(LOGO, 200, { ...SVG }));
}

function draw(count: number): typeof offered {
  const left = [...offered];
  return Array.from({ length: Math.min(count, left.length) }, () => {
    return left.splice(Math.floor(Math.random() * left.length), 1)[0];
  });
}

function find(krs: string): (typeof offered)[number] {
  const organisation = offered.find(({ id }) => id === krs);
  if (!organisation) throw new HTTPException(404, { message: 'Nie znaleziono organizacji' });
  return organisation;
}

/** Groups and communes are numbered like the organisations of the list. */
function findByPlace(place: string): (typeof offered)[number] {
  return find(offered[Number(place) - 1]?.id);
}

function describe(organisation: (typeof offered)[number]): object {
  const { nazwa, opis, url, cele, promocja_1_proc, cele_stale, adres, woj } = organisation;
  return {
    ofName: nazwa,
    ofDescription: opis,
    ofWww: url,
    ofTarget: cele.replace('#', ''),
    ofFinanseType: promocja_1_proc,
    ogTargetSolid: cele_stale.trim(),
    ofAddress: adres,
    ofProvince: woj,
  };
}
