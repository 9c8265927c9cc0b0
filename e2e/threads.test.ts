import { expect, test } from 'vitest';
import { DaneKreatora } from '#pit/DaneKreatora';
import { DanePrzychody } from '#pit/DanePrzychody';
import { RecordTree } from '#util/RecordTree';
import { Application } from './application';

const INCOME = '<item type="com.kavel.data.zelvo.DanePrzychody"/>';

test('while a return takes long, those of others are computed', async () => {
  const application = await Application.start();
  const dane = new DaneKreatora(application.year, 1, true);
  dane.przychodyPodatnik.push(new DanePrzychody());
  const xml = RecordTree.printXMLSimple({ root: 'extraData', tree: dane.serializeToXML() });
  const compute = async (incomes: number) => {
    const body = new FormData();
    body.append('xml', xml.replace(/(<przychodyPodatnik [^>]*>).*(?=<\/przychodyPodatnik>)/, `$1${INCOME.repeat(incomes)}`));
    expect((await fetch(`${application.address}api/zelvo/generate`, { method: 'POST', body })).status).toBe(200);
  };
  const long = compute(10_000).then(() => 'long', String);
  const others = async () => {
    for (let count = 0; count < 10; count++) await compute(1);
    return 'others';
  };
  expect(await Promise.race([long, others()])).toBe('others');
  await application.stop();
});
