import { ofYear, type TaxYear } from '#settings/taxYears';
import { KrajDieta } from './KrajDieta';

/** Countries whose rates have changed: "country currency", then "allowance/lodging" before and since. */
const RAISED = `
SA EUR 45/180 50/200
AU AUD 88/250 95/270
AT EUR 52/130 57/150
BE EUR 48/160 55/200
DK DKK 406/1300 446/1430
EE EUR 41/100 45/110
FI EUR 48/160 53/180
FR EUR 50/180 55/200
GR EUR 48/140 50/160
ES EUR 50/160 50/200
IN EUR 38/190 42/210
IL EUR 50/150 70/200
JO EUR 40/95 50/130
KZ EUR 41/140 45/155
CU EUR 42/110 50/140
LT EUR 39/130 45/150
LU EUR 48/160 55/200
MK EUR 39/125 43/138
MX USD 53/140 58/154
MD EUR 41/85 45/94
NO NOK 451/1500 496/1650
PS EUR 50/150 70/200
RO EUR 38/100 42/110
SM EUR 48/174 53/192
SE SEK 459/1800 510/2000
SK EUR 43/120 47/132
SI EUR 41/130 45/143
TR USD 53/173 53/185
VA EUR 41/140 53/192
HU EUR 44/130 44/143
GB GBP 35/200 45/220
IT EUR 48/174 53/192
AE EUR 39/200 43/220`;

/** Countries whose rates are the same in every year, by currency: "country allowance/lodging". */
const SAME: Record<string, string> = {
  EUR: `AF 47/140 AL 41/120 DZ 50/200 AD 50/160 AM 42/145 AZ 43/150 BY 42/130 BA 41/100 BR 43/120 BG 40/120 CN 55/170
HR 42/125 CY 43/160 CZ 41/120 GE 43/140 NL 50/130 ID 41/110 IR 41/95 IE 52/160 IS 56/160 QA 41/200 KE 41/150
KR 46/170 KP 48/170 KW 39/200 LY 52/100 MT 43/180 MA 41/130 MC 50/180 MN 45/140 DE 49/150 NG 46/240 OM 40/240
PK 38/200 PT 49/120 RU 48/200 SN 44/120 RS 40/100 SZ 41.01/140 TW 40/142 TN 37/100 UA 41/180 CI 33/100 ZW
39/90 LV 57/132`,
  USD: `AO 61/180 AR 50/150 BD 50/120 CL 60/120 EG 55/150 EC 44/110 ET 55/300 HK 55/250 IQ 60/120 YE 48/160 KH 45/100
KG 41/150 CO 49/120 CG 66/220 CR 50/140 LA 54/100 LB 57/150 NC 58/180 PA 52/140 PE 50/150 ZA 52/275 SG 56/230
US 59/200 SY 50/150 TH 42/110 TZ 53/150 TM 47/90 UY 50/80 VE 60/220 VN 53/160`,
  GBP: `GI 35/200`,
  JPY: `JP 7532/22000`,
  CAD: `CA 71/190`,
  CHF: `LI 88/200 CH 88/200`,
  PLN: `PL 30/45`,
};

/** Countries with the usual rates. */
const USUAL = `
AG BS BH BB BZ BJ BT MM BO BW BN BF BI TD ME CD DM DO DJ ER FJ PH GA GM GH GD GY GT GN GW GQ HT HN JM CM KI KM
LS LR MG MW MV MY ML MR MU FM MZ NA NR NP NE NI PG PY CF CV RW EH KN LC VC SV WS SC SL SO LK SD SR TJ TL TG TO
TT TV UG UZ VU SB ST ZM`;

/** Which of those rates hold in a tax year. */
const COLUMNS: Record<TaxYear, number> = { 2016: 0, 2017: 0, 2018: 0, 2019: 0, 2020: 0, 2021: 0, 2022: 0, 2023: 1 };

const words = (text: string) => text.trim().split(/\s+/);

/** Daily allowances for work abroad, with the limits of lodging. */
export class DietyZagraniczne {
  /** The rates of a tax year, a row a country. */
  static getDietyZagraniczne(year: string): KrajDieta[] {
    const raised = RAISED.trim()
      .split('\n')
      .map((line) => {
        const [id, currency, ...rates] = line.split(' ');
        return rowOf(id, currency, rates[ofYear(COLUMNS, year)]);
      });
    const same = Object.entries(SAME).flatMap(([currency, text]) => {
      const list = words(text);
      return list.filter((_, index) => index % 2 === 0).map((id, index) => rowOf(id, currency, list[2 * index + 1]));
    });
    return [...raised, ...same, ...words(USUAL).map((id) => rowOf(id, 'EUR', '41/140'))];
  }
}

function rowOf(id: string, currency: string, rates: string): KrajDieta {
  const [allowance, lodging] = rates.split('/').map(Number);
  return new KrajDieta(countries.of(id) ?? id, id, currency, allowance, lodging);
}

const countries = new Intl.DisplayNames('pl', { type: 'region' });
