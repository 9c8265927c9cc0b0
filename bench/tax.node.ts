import { DaneKreatora } from '#pit/DaneKreatora';
import { DanePrzychody } from '#pit/DanePrzychody';
import { RecordTree } from '#util/RecordTree';
import { Application } from '../e2e/application';
import { computeReturn } from '../services/tax/computeReturn';
import { type Figure, medianTime } from './figures';

const AT_ONCE = 100;

/** Computing joint returns, and answering many wizards that ask for one at once. */
export default async function measure(): Promise<Figure[]> {
  const dane = jointReturn();
  const xml = RecordTree.printXML(RecordTree.buildXML(dane.serializeToXML(), 'extraData'));
  const application = await Application.start();
  const ask = async () => {
    const body = new FormData();
    body.append('xml', xml);
    const response = await fetch(`${application.address}api/zelvo/generate`, { method: 'POST', body });
    const answer = await response.text();
    // Half of 500 000: 10 800 + 32% of 130 000, twice
    if (!answer.includes('<podatekNalezny type="Number">104800<')) throw new Error(answer.slice(0, 500));
  };
  try {
    for (let run = 0; run < 5; run++) await ask();
    const start = performance.now();
    await Promise.all(Array.from({ length: AT_ONCE }, ask));
    const together = performance.now() - start;
    return [
      {
        what: 'compute a joint return',
        figure: await medianTime(() => computeReturn(dane)),
        budget: 20,
        unit: 'ms',
        size: '20 incomes',
      },
      await measureExempt(20),
      await measureExempt(200),
      {
        what: 'answer wizards that ask at once, each',
        figure: together / AT_ONCE,
        budget: 100,
        unit: 'ms',
        size: `${AT_ONCE} requests, ${Math.round(xml.length / 1000)} kB each`,
      },
    ];
  } finally {
    await application.stop();
  }
}

/** Which revenue is best exempt is searched for. */
async function measureExempt(count: number): Promise<Figure> {
  const dane = jointReturn(count);
  for (const sums of [dane.sumyPodatnik, dane.sumyMalzonek]) sums.ulga4Plus = true;
  for (const [at, income] of [...dane.przychodyPodatnik.source, ...dane.przychodyMalzonek.source].entries()) {
    // No two payers pay alike, and every third one pays for a mandate.
    const revenue = 9000 + 150 * (at % 17);
    const mandate = { przychUmZlec: revenue, kosztUmZlec: revenue / 5, przychStosPracy: 0, kosztStosPracy: 0 };
    const work = at % 3 ? { przychStosPracy: revenue } : mandate;
    Object.assign(income, { ulga4Plus: true, skladkiSpol: 500 + 90 * (at % 11), ...work });
  }
  return {
    what: count > 20 ? 'the same of a very long return' : 'find the revenue that is best exempt',
    figure: await medianTime(() => computeReturn(dane), 5),
    budget: count > 20 ? 1000 : 500,
    unit: 'ms',
    size: `${count} incomes of each spouse, 4+`,
  };
}

function jointReturn(count = 10): DaneKreatora {
  const dane = new DaneKreatora('2023', 1, true);
  dane.sposobOpodatowania = 2;
  for (const incomes of [dane.przychodyPodatnik, dane.przychodyMalzonek]) {
    for (let n = 0; n < count; n++) {
      incomes.push(Object.assign(new DanePrzychody('DPit11'), { przychStosPracy: 25450, kosztStosPracy: 450 }));
    }
  }
  return dane;
}
