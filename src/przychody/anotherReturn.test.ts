import { expect, test } from 'vitest';
import { DaneKreatora } from '#pit/DaneKreatora';
import { DanePrzychody } from '#pit/DanePrzychody';
import { ANOTHER_RETURN, NOT_TOGETHER, refuseInThisReturn } from './anotherReturn';

test.each<[Partial<DanePrzychody>, refusal: string | null, onDividends?: number]>([
  [{ typ: 'DKryptowalutyPIT38' }, null],
  [{ typ: 'DKryptowalutyPIT38', kosztKrypto: 500 }, ANOTHER_RETURN],
  [{ typ: 'DZbycieNieruchomosci', przychPit39: 400_000 }, ANOTHER_RETURN],
  [{ typ: 'DZagranicznePIT38' }, ANOTHER_RETURN, 760],
  [{ typ: 'DInneZrodla', przychInneZrodla: 500 }, null],
])(
  'beside a salary, what is typed into %o is refused where it needs a return of its own',
  (members, refusal, onDividends = 0) => {
    const dane = new DaneKreatora('2023', 1, true);
    const [income, job] = [members, { typ: 'DPit11', przychStosPracy: 60_000 }].map((one) =>
      Object.assign(new DanePrzychody(one.typ), one),
    );
    for (const one of [income, job]) dane.przychodyPodatnik.push(one);
    dane.sumyPodatnik.kwota_pit38_zryczaltowany_zagranica = onDividends;
    expect(refuseInThisReturn(dane, income, 'podatnik')).toBe(refusal);
    dane.sposobOpodatowania = 2;
    expect(refuseInThisReturn(dane, income, 'podatnik')).toBe(refusal && NOT_TOGETHER);
  },
);
