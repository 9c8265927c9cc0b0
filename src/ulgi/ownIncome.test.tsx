import { createRef } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { registerFields } from '#fields/registerFields';
import { ContentContext } from '#kreator/content/ContentContext';
import { ContentForm } from '#kreator/content/ContentForm';
import type { PageContent } from '#kreator/content/PageContent';
import { DaneDarowizny } from '#pit/DaneDarowizny';
import { DaneKreatora } from '#pit/DaneKreatora';
import { DaneUlgi } from '#pit/DaneUlgi';
import { mount } from '../testing/mount';
import { donation } from './KreatorUlgaDarowiznyDane';
import { internetRelief } from './KreatorUlgaInternet';
import { disabledPerson } from './KreatorUlgaRehabilitacyjnaDane';
import { thermalRelief } from './KreatorUlgaTermo';

beforeEach(registerFields);

test.each<[what: string, content: PageContent<any>, enter: (dane: DaneKreatora, amount: number) => object]>([
  [
    'a house',
    thermalRelief,
    (dane, ulga_termo) => Object.assign(dane, { sumyMalzonek: Object.assign(dane.sumyMalzonek, { ulga_termo }) }),
  ],
  ['internet', internetRelief, (dane, amount) => Object.assign(dane, { malzonek_kwota_ulga_internetowa_suma: amount })],
  [
    'a disabled spouse',
    disabledPerson,
    (_dane, inne_wydatki) => Object.assign(new DaneUlgi(), { kto_to_jest: 'podatnik', inne_wydatki }),
  ],
  ['a donation', donation, (_dane, kwotaMalzonek) => Object.assign(new DaneDarowizny(), { cel: 1, kwotaMalzonek })],
])('a spouse whose income is too small for %s is told, as the taxpayer may deduct it', (_what, content, enter) => {
  const told = (joint: boolean, amount: number) => {
    const dane = Object.assign(new DaneKreatora('2023', 1, true), { sposobOpodatowania: joint ? 2 : 1 });
    dane.sumyPodatnik.dochodPoOdliczeniu = 80_000;
    dane.sumyMalzonek.dochodPoOdliczeniu = 500;
    const data = enter(dane, amount);
    const page = new ContentContext<any>({ dane } as never, data, 'malzonek', { disposed: false, forceUpdate: vi.fn() });
    content.open?.(page);
    return mount(<ContentForm ref={createRef()} content={content} page={page} />).host.textContent!.replaceAll('\u00a0', ' ');
  };
  const warning = 'Małżonek odliczy najwyżej 500,00 zł, bo tyle ma dochodu. Sprawdź, czy ulga nie przysługuje podatnikowi';
  expect(told(true, 501)).toContain(warning);
  expect([told(true, 500), told(false, 501)].some((text) => text.includes('odliczy najwyżej'))).toBe(false);
});
