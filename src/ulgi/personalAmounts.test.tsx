import { createRef } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import type { BaseForm } from '#fields/BaseForm';
import { registerFields } from '#fields/registerFields';
import { ContentContext } from '#kreator/content/ContentContext';
import { ContentForm } from '#kreator/content/ContentForm';
import type { PageContent } from '#kreator/content/PageContent';
import { DaneKreatora } from '#pit/DaneKreatora';
import type { SumyPrzychody } from '#pit/SumyPrzychody';
import { mount } from '../testing/mount';
import { retirementRelief } from './DUlgaIKZE';
import { internetRelief } from './KreatorUlgaInternet';
import { terminalRelief } from './KreatorUlgaOdliczenieNabycieTerminala';
import { incomeDeduction } from './KreatorUlgaOdliczenieOdDochodu';
import { unionDues } from './KreatorUlgaOdliczenieSkladkiCzlonkowskie';
import { thermalRelief } from './KreatorUlgaTermo';

interface Entered {
  dane?: Partial<DaneKreatora>;
  podatnik?: Partial<SumyPrzychody>;
  malzonek?: Partial<SumyPrzychody>;
}

beforeEach(registerFields);

const JOINT = { sposobOpodatowania: 2 };
const shares = incomeDeduction('odliczenieNabycieAkcji');

test.each<[what: string, content: PageContent<DaneKreatora>, entered: Entered, warning: string, isRefused?: boolean]>([
  ['9000 for IKZE', retirementRelief, { podatnik: { ikze: 9000 } }, 'podatnika do limitu 8 322,00 zł'],
  ['the limit of IKZE', retirementRelief, { podatnik: { ikze: 8322 } }, ''],
  ['IKZE of a business', retirementRelief, { podatnik: { ikze: 9000, czyDzialalnosc: true } }, ''],
  ['IKZE of the spouse alone', retirementRelief, { dane: JOINT, malzonek: { ikze: 9000 } }, 'małżonka do limitu 8 322,00 zł'],
  ['no IKZE', retirementRelief, { dane: JOINT }, '', true],
  ['the limit of heating', thermalRelief, { podatnik: { ulga_termo: 53000 } }, ''],
  ['more for heating', thermalRelief, { podatnik: { ulga_termo: 53000.01 } }, 'do limitu 53 000,00 zł'],
  ['heating that was unticked before', thermalRelief, { podatnik: { ulga_termo: undefined } }, '', true],
  [
    'internet for the first time',
    internetRelief,
    { dane: { kwota_ulga_internetowa_suma: 800, podatnik_internet_rok_3: true } },
    'do limitu 760,00 zł rocznie',
  ],
  [
    'internet that is no longer deducted',
    internetRelief,
    { dane: { kwota_ulga_internetowa_suma: 800, podatnik_internet_rok_2: true } },
    '',
  ],
  ['internet since nobody knows when', internetRelief, { dane: { kwota_ulga_internetowa_suma: 700 } }, '', true],
  [
    'dues beside those of a PIT-11',
    unionDues,
    { podatnik: { odliczenieSkladkiCzlonkowskie: 500, odliczenieSkladkiCzlonkowskiePIT11: 400 } },
    'do limitu 840,00 zł',
  ],
  ['dues of a PIT-11 alone', unionDues, { podatnik: { odliczenieSkladkiCzlonkowskiePIT11: 400 } }, ''],
  [
    'a terminal that counts twice',
    terminalRelief,
    { podatnik: { odliczenieNabycieTerminala: 1500, odliczenieNabycieTerminalaLimitType: 3 } },
    'do limitu 2 000,00 zł',
  ],
  ['a terminal of an unknown kind', terminalRelief, { podatnik: { odliczenieNabycieTerminala: 1500 } }, '', true],
  ['shares of which half counts', shares, { podatnik: { odliczenieNabycieAkcji: 500_000 } }, ''],
  ['more shares', shares, { podatnik: { odliczenieNabycieAkcji: 500_002 } }, 'do limitu 250 000,00 zł'],
])('%s', (_what, content, { dane: entered, malzonek, podatnik }, warning, isRefused = false) => {
  const dane = Object.assign(new DaneKreatora('2023', 1, true), entered);
  Object.assign(dane.sumyPodatnik, podatnik);
  Object.assign(dane.sumyMalzonek, malzonek);
  const page = new ContentContext({ dane } as never, dane, 'podatnik', { disposed: false, forceUpdate: vi.fn() });
  const form = createRef<BaseForm>();
  const { host } = mount(<ContentForm ref={form} content={content} page={page} />);
  const warnings = [...host.querySelectorAll('.notify-warning')].map(({ textContent }) => textContent!.replaceAll('\u00a0', ' '));
  expect(warnings).toEqual(warning ? [expect.stringContaining(warning)] : []);
  const errors = [...form.current!.validate(false, false), ...(content.check?.(page) ?? [])];
  expect(errors.length > 0).toBe(isRefused);
});

test('who has never used the internet relief has not used it last year', () => {
  const dane = new DaneKreatora('2023', 1, true);
  const page = new ContentContext({ dane } as never, dane, 'podatnik', { disposed: false, forceUpdate: vi.fn() });
  const tick = (option: 1 | 2 | 3) => {
    dane[`podatnik_internet_rok_${option}`] = true;
    internetRelief.change!(page, `podatnik_internet_rok_${option}`, true);
    return ([1, 2, 3] as const).filter((number) => dane[`podatnik_internet_rok_${number}`]);
  };
  expect([tick(1), tick(2), tick(3), tick(1)]).toEqual([[1], [1, 2], [3], [1]]);
});
