import { DaneKreatora } from './DaneKreatora';
import { DanePrzychody } from './DanePrzychody';
import { DaneWierzycielDluznik } from './DaneWierzycielDluznik';
import { isExemptAbroad, isTaxedTwice, type Kind, kindsOf, kindsWith } from './incomeKinds';
import type { Osoba } from './OsobaRozliczenia';
import { PaidAdvances } from './PaidAdvances';
import type { SumyPrzychody } from './SumyPrzychody';
import { ipBoxMembers } from './sums/ipBox';

/** What people enter on pages that some of their incomes have together. */
interface Beside {
  /** What a question calls it; nothing for what follows from the income itself. */
  called?: string;
  isFor: (income: DanePrzychody) => boolean;
  /** The members of the person's sums, and of their business record. */
  ofSums?: RegExp;
  ofBusiness?: RegExp;
  /** The advances among them. */
  advances?: 'business' | 'rent';
  /** The sources of its claims and debts. */
  sources?: readonly string[];
  /** It tells of amounts that stand elsewhere, too: there they stay when the income moves. */
  isPart?: true;
  /** The box of the return that has brought it. */
  box?: Record<Osoba, 'aktywnaPitIPPodatnik' | 'aktywnaPitIPMalzonek'>;
}

const { GOSPODARCZA, PIT_IP, ROLNA_SPECJALNA } = DaneWierzycielDluznik;

const are = (kinds: readonly Kind[]) => (income: DanePrzychody) => kinds.includes(income.typ as Kind);
const isBusiness = are(kindsWith('business'));
const isFarm = are(kindsWith('farm'));
const isOnPit28 = are(kindsOf('PIT28'));
const isInsured = are([...kindsWith('advances'), ...kindsWith('contributions'), 'DZbycie']);
const isAbroad = are(['DZagranicznePIT36']);
/** No income, but an entry of older returns that leads to the contributions. */
const isOfContributions = ({ typ }: DanePrzychody) => typ === DanePrzychody.DUbezpieczenieSpolZdr;

const ENTERED: readonly Beside[] = [
  {
    called: 'składki',
    isFor: (income) => isInsured(income) || isOfContributions(income) || (isAbroad(income) && !isExemptAbroad(income)),
    ofSums: /^(sklad(Spol|Zdrow)(Kraj|Zagr)DzialGosp|skladkaZdrowZapl)$/,
  },
  {
    called: 'składki',
    isFor: (income) => isBusiness(income) && !isOnPit28(income),
    ofSums: /^skladkiSpolUjeteWKosztach$/,
  },
  {
    called: 'zaliczki',
    isFor: (income) => isBusiness(income) || isFarm(income) || isOnPit28(income),
    ofSums:
      /^(zaplacone_zaliczki_wypelnione|zaliczki_kwartalne|uproszczoneZaliczkiAuto|rezygnuje_uproszczone|(auto)?wplaconyRyczalt_28)$/,
    ofBusiness: /^(zap_)?mies(\d+|_zrodla)$|^(zalSpecjalnaRolna|zaliczki_uproszczone|uproszczoneZaliczkiAuto)$/,
    advances: 'business',
  },
  { called: 'zaliczki', isFor: isFarm, ofBusiness: /^zalSpecjalnaRolna$/, isPart: true },
  {
    called: 'zaliczki z najmu',
    isFor: are(['DNajem']),
    ofSums: /^naj_zaplacone_zaliczki_wypelnione$/,
    ofBusiness: /^naj_(zap_)?mies(\d+|_zrodla)$/,
    advances: 'rent',
  },
  { isFor: are(['DNajemPIT28']), ofSums: /^(cbxMalzonek|najem_85_28_malzonek|pit28_85_125_podwojny_limit)$/ },
  { isFor: isTaxedTwice, ofSums: /^(kwota_ulgi_art27|abolicjaBezLimitu)$/ },
  {
    called: 'inne kwoty do PIT-28',
    isFor: isOnPit28,
    ofSums:
      /^(stratyZLatUbieglych|przychodyZagrArt12.*|(wtymD|d)oliczDoRycz_28|podZaGranica_28|przychDzialGospZawiesz|art_14_ust_1j|(rokN|n)alezRyczZwol20_28)$/,
  },
  { called: 'dywidendy i inne kwoty do PIT-38', isFor: are(kindsOf('PIT38')), ofSums: /^(kwota_pit38_|pit38Zaliczki)/ },
  { called: 'wydatki mieszkaniowe i inne kwoty do PIT-39', isFor: are(kindsOf('PIT39')), ofSums: /^pit39_/ },
  {
    called: 'wierzytelności i długi',
    isFor: are([...kindsWith('badDebts'), ...kindsOf('PIT28', 'PIT36L')]),
    ofSums: /^pit(wz|ip)_nieodliczone_poprz_lata$/,
  },
  { called: 'wierzytelności i długi', isFor: isBusiness, sources: [GOSPODARCZA, PIT_IP] },
  { called: 'wierzytelności i długi', isFor: isFarm, sources: [ROLNA_SPECJALNA] },
  {
    called: 'IP Box',
    isFor: isBusiness,
    ofSums: new RegExp(`^(${Object.keys(ipBoxMembers()).join('|')}|odliczeniePITIPBR)$`),
    ofBusiness: /^dochNiepod5IPBox$/,
    box: { podatnik: 'aktywnaPitIPPodatnik', malzonek: 'aktywnaPitIPMalzonek' },
  },
];

/** Everything that a person has entered of it, member by member. */
function membersOf(sums: SumyPrzychody, { ofBusiness, ofSums }: Beside): [record: any, name: string][] {
  const find = (record: object, names?: RegExp) =>
    names ? Object.keys(record).flatMap((name): [object, string][] => (names.test(name) ? [[record, name]] : [])) : [];
  return [...find(sums, ofSums), ...find(sums.dzialGosp, ofBusiness)];
}

function claimsOf(sums: SumyPrzychody, { sources }: Beside): DaneWierzycielDluznik[] {
  return sums.dluznikWierzycielArr.source.filter(({ typZrodla }) => sources?.includes(String(typZrodla || GOSPODARCZA)));
}

const hasAmounts = (sums: SumyPrzychody, beside: Beside) =>
  membersOf(sums, beside).some(([record, name]) => typeof record[name] === 'number' && record[name]);

/** What was entered beside an income that is taken from a person, and belongs to none that he has left. */
export class LeftBehind {
  private readonly left: readonly Beside[];

  constructor(
    private readonly dane: DaneKreatora,
    private readonly person: Osoba,
    income: DanePrzychody,
  ) {
    const others = dane.przychodyOsoby(person).source;
    this.left = ENTERED.filter(({ isFor }) => isFor(income) && !others.some(isFor));
  }

  /** What a question calls all that somebody has typed or ticked there. */
  get names(): string[] {
    const { dane, person, sums } = this;
    const isEntered = (beside: Beside) =>
      hasAmounts(sums, beside) || claimsOf(sums, beside).length > 0 || (beside.box && dane[beside.box[person]]);
    return [...new Set(this.left.filter(isEntered).flatMap(({ called }) => called ?? []))];
  }

  /** Makes it what it is in a new return; what a question names may have to stay. */
  clear(withNamed = true): void {
    const { dane, person, sums } = this;
    const fresh = new DaneKreatora(dane.Rok, 1, true).sumyOsoby(person);
    for (const beside of this.left.filter(({ called }) => withNamed || !called)) {
      for (const [record, name] of membersOf(sums, beside))
        record[name] = (record === sums ? fresh : (fresh.dzialGosp as any))[name];
      for (const claim of claimsOf(sums, beside)) sums.dluznikWierzycielArr.removeItem(claim);
      if (beside.box) dane[beside.box[person]] = false;
      // What was due on a farm may stand in for what was paid.
      if (beside.isPart) new PaidAdvances(sums, 'business').follow();
    }
  }

  /** It follows the income to the other person, and adds up with what he has entered. */
  moveTo(other: Osoba): void {
    const { dane, person, sums } = this;
    const target = dane.sumyOsoby(other);
    for (const beside of this.left.filter(({ isPart }) => !isPart)) {
      const addsUp = hasAmounts(target, beside);
      // Advances add up once both persons say what they have paid.
      if (addsUp && beside.advances) for (const one of [sums, target]) new PaidAdvances(one, beside.advances).keep();
      for (const [record, name] of membersOf(sums, beside)) {
        const to: any = record === sums ? target : target.dzialGosp;
        if (typeof record[name] === 'number') to[name] = (Number(to[name]) || 0) + record[name];
        else if (!addsUp) to[name] = record[name];
      }
      for (const claim of claimsOf(sums, beside)) target.dluznikWierzycielArr.addItem(claim);
      if (beside.box) dane[beside.box[other]] ||= dane[beside.box[person]];
    }
    this.clear();
  }

  private get sums(): SumyPrzychody {
    return this.dane.sumyOsoby(this.person);
  }
}
