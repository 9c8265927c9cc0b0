import { ValidationUtil } from '#checks/ValidationUtil';
import { DaneDarowizny } from '#pit/DaneDarowizny';
import { DaneDziecko } from '#pit/DaneDziecko';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { DanePrzychody } from '#pit/DanePrzychody';
import { incomeKind } from '#pit/incomeKinds';
import { ObliczPity } from '#pit/ObliczPity';
import type { Osoba } from '#pit/OsobaRozliczenia';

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
  ) {
    this.danePrzychody = dane.przychodyOsoby(person).source.flatMap((income) => {
      const kind = incomeKind(income.typ);
      return kind?.form === form && kind.keeps ? [take(new DanePrzychody(income.typ), income, kind.keeps)] : [];
    });
    if (form === 'PIT36' || form === 'PIT37') {
      this.dzieci = dane.dzieci.map(copyChild);
      this.darowizny = dane.darowiznyArr.map(copyDonation);
    }
  }

  /** Of a PIT-37 nothing can be taken over but children and donations. */
  get isEmpty(): boolean {
    return this.form === 'PIT37' && !this.dzieci.length && !this.darowizny.length;
  }

  /** Enters everything into a return; incomes take the place of those that it has. */
  copyTo(dane: DaneKreatora): void {
    const { danePrzychody, darowizny, dzieci, form } = this;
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
      if (!dane.rozliczenieZMalzonkiem()) for (const child of dane.dzieci.source) child.zerujMalzonka();
      ObliczPity.odliczeniaDzieci(dane, dane.dzieci.source[0]);
    }
    dane.notifyChange();
  }
}

function take<T extends object>(record: T, source: T, names: readonly (keyof T)[]): T {
  for (const name of names) record[name] = source[name];
  return record;
}

/** The child counts for the whole year again. */
function copyChild(child: DaneDziecko): DaneDziecko {
  const copy = take(new DaneDziecko(), child, [
    'dziecko_uczy_sie',
    'nazwisko',
    'pierwsze_imie',
    'PESEL',
    'data_urodzenia',
    'dataDod',
  ]);
  for (const month of DaneDziecko.MONTHS) copy[`podatnik_${month}`] = copy[`malzonek_${month}`] = false;
  copy.podatnik_caly_rok = copy.malzonek_caly_rok = true;
  copy.posiadaPESEL = ValidationUtil.isValidPESEL(child.PESEL);
  return copy;
}

function copyDonation(donation: DaneDarowizny): DaneDarowizny {
  const copy = new DaneDarowizny(donation.typ);
  copy.deserializeFromServer(donation);
  return Object.assign(copy, { kwotaPodatnik: 0, kwotaMalzonek: 0 });
}
