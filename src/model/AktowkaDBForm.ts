import { ValidationUtil } from '#checks/ValidationUtil';
import { clearMonths, fillMonths } from '#pit/childMonths';
import { DaneDarowizny } from '#pit/DaneDarowizny';
import { DaneDziecko } from '#pit/DaneDziecko';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { DanePrzychody } from '#pit/DanePrzychody';
import { incomeKind } from '#pit/incomeKinds';
import { ObliczPity } from '#pit/ObliczPity';
import { type Osoba, PERSONS } from '#pit/OsobaRozliczenia';
import { Config } from '#settings/Config';

/** The main declarations that a new return can follow. */
export type MainForm = 'PIT36' | 'PIT37' | 'PIT36L' | 'PIT28';

/** What a new return can take over from an earlier one of the same person: who and where, but no amounts. */
export class AktowkaDBForm {
  readonly danePrzychody: DanePrzychody[];
  readonly dzieci: DaneDziecko[] = [];
  readonly darowizny: DaneDarowizny[] = [];

  constructor(
    readonly form: MainForm,
    /** When the earlier return was last changed. */
    readonly dataMod: Date,
    dane: DaneKreatora,
    person: Osoba,
    readonly year = dane.Rok!,
  ) {
    this.danePrzychody = dane.przychodyOsoby(person).source.flatMap((income) => {
      const kind = incomeKind(income.typ);
      return kind?.form === form && kind.keeps ? [take(new DanePrzychody(income.typ), income, kind.keeps)] : [];
    });
    if (form === 'PIT36' || form === 'PIT37') {
      this.dzieci = dane.dzieci.source.filter(mayCount).map(copyChild);
      this.darowizny = dane.darowiznyArr.map(copyDonation);
    }
  }

  /** Enters everything into a return; incomes take the place of those that it has. */
  copyTo(dane: DaneKreatora): void {
    const { danePrzychody, darowizny, dzieci, form } = this;
    const before = {
      darowizny: dane.darowizny,
      sposobOpodatowania: dane.sposobOpodatowania,
      wychowanie_dzieci: dane.wychowanie_dzieci,
    };
    if (form === 'PIT28' || form === 'PIT36L') {
      // These declarations know no joint settlement.
      if (dane.rozliczenieZMalzonkiem()) dane.zerujMalzonka();
      dane.sposobOpodatowania = 1;
    }
    if (form === 'PIT36L') dane.podatekLiniowyDzialGosp = true;
    if (form !== 'PIT37') {
      // Since 2023 rent is taxed as a lump sum.
      const incomes = danePrzychody.filter(({ typ }) => dane.Rok! < '2023' || typ !== DanePrzychody.TYP_PIT_DNajem);
      dane.przychodyPodatnik.source = incomes.map((income) => income.clone(true));
    }
    if (darowizny.length) {
      dane.darowizny = true;
      dane.darowiznyArr.source = darowizny.map((donation) => donation.clone(true));
    }
    if (dzieci.length) {
      dane.wychowanie_dzieci = true;
      dane.dzieci.source = dzieci.map((child) => child.clone(true));
      for (const child of dane.dzieci.source) claim(child, dane);
      ObliczPity.odliczeniaDzieci(dane, dane.dzieci.source[0]);
    }
    const ids = [...dane.przychodyPodatnik.source, ...dane.dzieci.source, ...dane.darowiznyArr.source].map(({ id }) => id);
    dane.przepisane = { before, ids };
    dane.notifyChange();
  }
}

function take<T extends object>(record: T, source: T, names: readonly (keyof T)[]): T {
  for (const name of names) record[name] = source[name];
  return record;
}

const OF_AGE = 18;
const LAST_AGE = 25;
const HAS_ALLOWANCE = 3;

/** Whether the child can still give a relief in the year that is filed now. */
function mayCount(child: DaneDziecko): boolean {
  return child.dziecko_uczy_sie === HAS_ALLOWANCE || child._wiekDziecka(Config.AKTUALNY_ROK) <= LAST_AGE;
}

function copyChild(child: DaneDziecko): DaneDziecko {
  const copy = take(new DaneDziecko(), child, [
    'dziecko_uczy_sie',
    'nazwisko',
    'pierwsze_imie',
    'PESEL',
    'data_urodzenia',
    'dataDod',
  ]);
  copy.posiadaPESEL = ValidationUtil.isValidPESEL(child.PESEL);
  return copy;
}

/** Claims the months that the child gives in the new year. Whether one of age still studies, and what it has earned, is asked anew. */
function claim(child: DaneDziecko, dane: DaneKreatora): void {
  const isAsked = child._wiekDziecka(dane.Rok!) >= OF_AGE && child.dziecko_uczy_sie !== HAS_ALLOWANCE;
  if (isAsked) child.dziecko_uczy_sie = 0;
  clearMonths(child);
  for (const person of dane.rozliczenieZMalzonkiem() ? PERSONS : PERSONS.slice(0, 1)) {
    if (!isAsked) fillMonths(child, person, dane.Rok!);
  }
}

function copyDonation(donation: DaneDarowizny): DaneDarowizny {
  const copy = new DaneDarowizny(donation.typ);
  copy.deserializeFromServer(donation);
  return Object.assign(copy, { kwotaPodatnik: 0, kwotaMalzonek: 0 });
}
