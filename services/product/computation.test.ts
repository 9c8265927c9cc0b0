import { expect, test } from 'vitest';
import { XMLUtil } from '#data/XMLUtil';
import { DaneDziecko } from '#pit/DaneDziecko';
import { DaneKreatora } from '#pit/DaneKreatora';
import { DanePrzychody } from '#pit/DanePrzychody';
import { productServer } from './productServer';

/** Spouses with a child: 57 000 and 27 000 of income, (84 000 / 2 * 12% - 3600) * 2 = 2880. */
function spouses(): DaneKreatora {
  const dane = new DaneKreatora('2023', 1, true);
  dane.sposobOpodatowania = 2;
  Object.assign(dane.podatnikDane, { pierwszeImie: 'Anna', nazwisko: 'Żółć & Syn' });
  dane.malzonekDane.dataUrodzenia = '1980-01-01';
  dane.przychodyPodatnik.push(entry(60000));
  dane.przychodyMalzonek.push(entry(30000, 3000));
  dane.dzieci.push(Object.assign(new DaneDziecko(), { pierwsze_imie: 'Jan' }));
  return dane;
}

const entry = (przychStosPracy: number, zalStosPracy = 0) =>
  Object.assign(new DanePrzychody('DPit11'), { przychStosPracy, kosztStosPracy: 3000, zalStosPracy });

const print = (dane: DaneKreatora, root = 'extraData') => XMLUtil.printXML(XMLUtil.buildXML(dane.serializeToXML(), root));

async function generate(xml?: string): Promise<Response> {
  const body = new FormData();
  if (xml !== undefined) body.append('xml', xml);
  body.append('saveForm', '0');
  return productServer().request('/zelvo/generate', { method: 'POST', body });
}

test('a return comes back computed, with its form', async () => {
  const dane = spouses();
  const response = await generate(print(dane));
  expect(response.status).toBe(200);
  let form: any;
  XMLUtil.deserializeXML(await response.text(), ({ data }) => {
    form = XMLUtil.normalizeResult(data).Profiles[0].FormsList[0];
  });
  expect(form).toMatchObject({
    title: 'PIT-37 Anna Żółć & Syn',
    forms: [{ typ: '90003730', nazwa: 'PIT-37', p_138: 0, p_145: 120 }],
  });

  const [income] = dane.przychodyPodatnik.source;
  const { id } = dane.dzieci.source[0];
  dane.deserializeFromServer(form.extraData);
  expect(dane.przychodyPodatnik.source).toEqual([income]);
  expect(dane).toMatchObject({
    podatekNalezny: 2880,
    nadplata: 120,
    arrAktywneDeklaracje: ['PIT37'],
    malzonekDane: { dataUrodzenia: '1980-01-01' },
    dzieci: { source: [{ id, pierwsze_imie: 'Jan' }] },
    twojEpitResult: null,
    twojEpitPodatnikCheck: 0,
  });
});

test('a list that was sent as nothing is an empty one', async () => {
  const response = await generate(print(spouses()).replace(/<dzieci .*<\/dzieci>/s, '<dzieci/>'));
  expect(response.status).toBe(200);
});

test.each([
  ['no return', undefined, 'Brak zeznania'],
  ['a text', 'zeznanie', 'nie jest poprawnym XML'],
  ['an open element', '<extraData>', 'nie jest poprawnym XML'],
  ['another root', print(spouses(), 'data'), 'nie zawiera zeznania'],
  ['another record', '<extraData type="com.kavel.data.zelvo.DaneDziecko"><id>1</id></extraData>', 'nie zawiera zeznania'],
  ['another year', print(new DaneKreatora('2015', 1, true)), 'za rok 2015'],
  ['a list that is a text', print(spouses()).replace(/<dzieci .*<\/dzieci>/s, '<dzieci>x</dzieci>'), 'pole dzieci'],
  ['sums that are a map', print(spouses()).replace('"com.kavel.data.zelvo.SumyPrzychody"', '"Object"'), 'pole sumyMalzonek'],
  ['a tower of elements', '<a>'.repeat(3000) + '</a>'.repeat(3000), 'zbyt wiele poziomów'],
  ['an endless amount', print(spouses()).replace('>60000<', '>1e999<'), 'jest za duża'],
])('%s is refused', async (_, xml, message) => {
  const response = await generate(xml);
  expect([response.status, await response.text()]).toEqual([400, expect.stringContaining(message)]);
});
