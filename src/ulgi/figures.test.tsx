import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { registerFields } from '#fields/registerFields';
import { ContentContext } from '#kreator/content/ContentContext';
import { ContentForm } from '#kreator/content/ContentForm';
import type { PageContent } from '#kreator/content/PageContent';
import { DaneKreatora } from '#pit/DaneKreatora';
import { DanePrzychody } from '#pit/DanePrzychody';
import { limitsOf, type YearLimits } from '#pit/limits';
import { listCostKinds } from '#przychody/costKinds';
import { reliefs } from '../../services/site/articles/reliefs';
import { taxes } from '../../services/site/articles/taxes';
import { computeReturn } from '../../services/tax/computeReturn';
import { mount } from '../testing/mount';
import { retirementRelief } from './DUlgaIKZE';
import { exemptionRows } from './exemptions';

const plain = (text: string) => text.replaceAll('\u00a0', ' ');

/** What a page of the wizard shows. */
function shown(content: PageContent<DaneKreatora>, dane: DaneKreatora): string {
  const page = new ContentContext({ dane } as never, dane, 'podatnik', { disposed: false, forceUpdate: vi.fn() });
  return mount(<ContentForm ref={null} content={content} page={page} />).host.textContent!;
}

beforeEach(registerFields);

test.each<[keyof YearLimits, article: string, page: (dane: DaneKreatora) => string]>([
  ['limitIKZE', 'ulga-ikze', (dane) => shown(retirementRelief, dane)],
  ['limitStosPracyJeden', 'koszty-uzyskania-przychodow', ({ Rok }) => listCostKinds(Rok!)[0].label],
  ['limitZwolnieniaDo26rz', 'ulga-dla-mlodych', (dane) => shown({ rows: exemptionRows }, dane)],
])('with %s in the table of its year change help, page, notice and explanation of the tax', (figure, article, page) => {
  const limits = limitsOf('2022') as unknown as Record<keyof YearLimits, number>;
  const before = limits[figure];
  onTestFinished(() => void (limits[figure] = before));
  limits[figure] = 2345;

  const dane = new DaneKreatora('2022', 1, true);
  const amounts = { przychStosPracy: 90_000, kosztStosPracy: 3000, stosunek_pracy: '1', przychStosPracyDo26RokuLimit: 9000 };
  dane.przychodyPodatnik.push(Object.assign(new DanePrzychody('DPit11'), amounts));
  dane.sumyPodatnik.ikze = 9000;
  computeReturn(dane);
  const explained = dane.informacjeObliczPITY.source.map(({ text }: { text: string }) => text).join();
  const help = [...taxes, ...reliefs]
    .find(({ names }) => names.includes(article))!
    .paragraphs('2022')
    .join();
  for (const text of [help, page(dane), dane.informacje!.source.join(), explained]) expect(plain(text)).toMatch(/2 345(,00)? zł/);
});
