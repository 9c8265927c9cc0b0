import type { DBForm } from '#model/DBForm';
import { beginByItself } from '#model/isChanged';
import type { DaneKreatora } from '#pit/DaneKreatora';
import type { SumyPrzychody } from '#pit/SumyPrzychody';
import type { TaxYear } from '#settings/taxYears';
import { Version } from '#settings/Version';
import { Dialogs } from '#ui/Dialogs';

/** A change of the computation that concerns returns of a year which an older engine has computed. */
interface EngineChange {
  /** The engine that computes as it should. */
  version: number;
  concerns: (dane: DaneKreatora) => boolean;
  message: string;
}

type Member = keyof SumyPrzychody;
type Test = (sums: SumyPrzychody) => boolean;

const CONTRIBUTIONS_CHANGED =
  'Obliczenia ubezpieczenia zdrowotnego/społecznego dla tego formularza uległy zmianie. W razie wątpliwości prosimy o kontakt z firmą Kavel. Przepraszamy za niedogodności.';
const SENIORS_CHANGED =
  'Obliczenia składki społecznej w uldze dla seniorów uległy zmianie. W razie wątpliwości prosimy o kontakt z firmą Kavel. Przepraszamy za niedogodności.';

const CONTRIBUTIONS: Member[] = [
  'skladZdrowKrajDzialGosp',
  'aktywnaskladkiZdrow',
  'skladSpolKrajDzialGosp',
  'aktywnaskladkiSpol',
];
const EXEMPTIONS: Member[] = [
  'przychPolskiLadPowrotUst152Limit',
  'przychPolskiLad4PlusUst153Limit',
  'przychPolskiLadEmerytUst154Limit',
  'przychStosPracyDo26RokuLimit',
  'przychUmZlecDo26RokuLimit',
  'przychPraktykiDo26RokuLimit',
  'przychMacierzLimit',
  'przychDzialGospLimit',
];
const SHARES: Member[] = [
  'udzial1_3_28',
  'udzial1_55_28',
  'udzial1_85_28',
  'udzial1_10_28',
  'udzial1_12_28',
  'udzial1_125_28',
  'udzial1_14_28',
  'udzial1_15_28',
  'udzial1_17_28',
];

/** Business revenue beside rent, or contributions beside exempt revenue. */
const checkZdrowotnaSpolecznaChanged: Test = (sums) => {
  const has = (...members: Member[]) => members.some((member) => sums[member]);
  const hasTwoSources = has('sumDzial_28', 'sumDzialSpolki_28') && has('sumNajem_28', 'spozyw_2_28');
  return hasTwoSources || (has(...CONTRIBUTIONS) && has(...EXEMPTIONS));
};

/** Revenue at several rates, and a deducted e-toll. */
const checkUdzialyChanged: Test = (sums) =>
  SHARES.filter((member) => Number(sums[member]) > 0).length > 1 && Number(sums.pit28EToll__dekl) > 0;

const checkSpolecznaEmeryt: Test = (sums) =>
  Boolean(sums.ulgaEmeryt && sums.przychDzialGospLimit === 0 && sums.skladkaSpol85528Auto);

const ofEither =
  (test: Test) =>
  ({ sumyMalzonek, sumyPodatnik }: DaneKreatora): boolean =>
    test(sumyPodatnik) || test(sumyMalzonek);

/** By tax year, in the order in which they are looked at. */
const CHANGES: Partial<Record<TaxYear, EngineChange[]>> = {
  2022: [
    {
      version: 151,
      concerns: (dane) => (dane.czyPIT28() || dane.czyPIT36L()) && ofEither(checkZdrowotnaSpolecznaChanged)(dane),
      message: CONTRIBUTIONS_CHANGED,
    },
    {
      version: 155,
      concerns: (dane) => dane.czyPIT28() && ofEither(checkUdzialyChanged)(dane),
      message: CONTRIBUTIONS_CHANGED,
    },
  ],
  2023: [{ version: 175, concerns: ofEither(checkSpolecznaEmeryt), message: SENIORS_CHANGED }],
};

/** Tells of each change that concerns the return; whoever raises its engine version hears of no further one. */
export function checkEngineVersion(dane: DaneKreatora, tell: (message: string) => void): void {
  for (const { concerns, message, version } of CHANGES[dane.Rok as TaxYear] ?? []) {
    if (Number(dane.engineVersion) < version && concerns(dane)) tell(message);
  }
}

/** Before a return is computed anew: the user hears what the present engine does otherwise. */
export function takeNewEngine(form: DBForm): void {
  const dane = form.zelvoReturn!;
  checkEngineVersion(dane, (message) => {
    const end = beginByItself(form);
    dane.engineVersion = Version.currentEngineVersion;
    end();
    Dialogs.alert(message);
  });
}
