import { ValidationUtil } from '#checks/ValidationUtil';
import type { DBPersonCompany } from '#data/DBPersonCompany';
import { XMLUtil } from '#data/XMLUtil';
import { DataFormatter } from '#util/DataFormatter';
import type { XMLContent, XMLNode } from '#util/XMLReader';
import type { DaneKreatora } from './DaneKreatora';

/** Positions of the amount to pay and, where the form has one, of the amount to refund, by form and variant. */
export const EDEK_XML_FIELDS: Record<string, [toPay: number, toRefund?: number]> = {
  'PIT-37 (23)': [128, 135],
  'PIT-37 (24)': [128, 135],
  'PIT-37 (25)': [114, 121],
  'PIT-36 (23)': [228, 231],
  'PIT-36 (25)': [224, 227],
  'PIT-36 (26)': [338, 341],
  'PIT-36S (26)': [338, 341],
  'PIT-36L (12)': [58, 59],
  'PIT-36L (14)': [56, 57],
  'PIT-36L (15)': [114, 115],
  'PIT-36LS (15)': [114, 115],
  'PIT-28 (19)': [119, 120],
  'PIT-28 (20)': [119, 120],
  'PIT-28 (21)': [124, 125],
  'PIT-28S (21)': [124, 125],
  'PIT-38 (11)': [42, 43],
  'PIT-38 (12)': [38],
  'PIT-38 (13)': [37],
  'PIT-39 (7)': [36, 37],
  'PIT-39 (8)': [34],
  'PIT-39 (9)': [34],
  'PIT-37 (29)': [138, 145],
  'PIT-36 (30)': [443, 446],
  'PIT-36L (19)': [145, 146],
  'PIT-28 (25)': [236, 237],
  'PIT-38 (16)': [49, 50],
  'PIT-39 (12)': [34],
  'PIT-37 (30)': [138, 145],
  'PIT-36 (31)': [424, 426],
  'PIT-36L (20)': [144, 145],
  'PIT-28 (26)': [236, 237],
};

const UNREADABLE = 'Błąd odczytu XML e-Deklaracji';
const INVALID = 'Niepoprawne dane XML';

/** What in an official declaration does not belong to the return; nothing when all is well. */
export function checkDeclaration(dane: DaneKreatora, xml: string): string[] {
  let errors: string[] = [];
  XMLUtil.deserializeXML(
    xml,
    (tree) => {
      errors = errorsOf(dane, tree['tns:Deklaracja']);
    },
    (fault) => {
      errors = [UNREADABLE, fault.message];
    },
  );
  return errors;
}

function errorsOf(dane: DaneKreatora, declaration?: XMLNode): string[] {
  const header = declaration?.['tns:Naglowek'];
  const [first, second] = [declaration?.['tns:Podmiot1'], declaration?.['tns:Podmiot2']];
  if (!header || !first) return [UNREADABLE, INVALID];

  const code = textOf(header['tns:KodFormularza']);
  const label = `${code} (${textOf(header['tns:WariantFormularza'])})`;
  const joint = dane.rozliczenieZMalzonkiem();
  const errors = headerErrors(dane, header, code);
  // A joint return may hold a declaration of the spouse's own income.
  const isSpouseOnly = joint && !second && !dane.przychodyPodatnik.length;
  errors.push(...personErrors(isSpouseOnly ? dane.malzonekDane : dane.podatnikDane, first, 'podatnika', label));
  if (joint && second) errors.push(...personErrors(dane.malzonekDane, second, 'małżonka', label));
  errors.push(...amountErrors(dane, declaration['tns:PozycjeSzczegolowe'], EDEK_XML_FIELDS[label]));
  return errors.map((error) => `${label} - ${error}`);
}

function headerErrors(dane: DaneKreatora, header: XMLNode, code: string): string[] {
  const errors: string[] = [];
  const active = dane.arrAktywneDeklaracje?.[0]?.replaceAll('_M', '');
  if (code && active && code.replaceAll('-', '').replace(/S$/, '') !== active) {
    errors.push(`niepoprawny kod formularza ${active}`);
  }
  const office = dane.podatnikDane.KodUrzedu;
  if (office && office !== textOf(header['tns:KodUrzedu'])) errors.push('niepoprawny kod urzędu skarbowego');
  if (textOf(header['tns:Rok']) !== dane.Rok) errors.push('niepoprawny rok');
  return errors;
}

function personErrors(person: DBPersonCompany, subject: XMLNode, whose: string, label: string): string[] {
  const found: XMLNode | undefined = subject['etd:OsobaFizyczna'] ?? subject['tns:OsobaFizyczna'];
  if (!found) {
    console.warn(whose === 'podatnika' ? 'Invalid podmiot1' : 'Invalid podmiot2', label, Object.keys(subject));
    return [];
  }
  const [pesel, nip, birthDate] = ['etd:PESEL', 'etd:NIP', 'etd:DataUrodzenia'].map((name) => textOf(found[name]));
  const errors: string[] = [];
  if (pesel && ValidationUtil.isValidPESEL(person.PESEL)) {
    if (pesel !== person.PESEL) errors.push(`niepoprawny numer PESEL ${whose}`);
    const told = DataFormatter.dateFromPESEL(person.PESEL);
    if (told && birthDate && told !== birthDate) {
      console.warn(`${label} - niezgodność daty urodzenia z numerem PESEL ${whose}`);
    }
  }
  if (person.dataUrodzenia && birthDate && person.dataUrodzenia !== birthDate) {
    errors.push(`niepoprawna data urodzenia ${whose}`);
  }
  if (nip && ValidationUtil.isValidNIP(person.NIP) && nip !== person.NIP) errors.push(`niepoprawny numer NIP ${whose}`);
  return errors;
}

/** Amounts are compared in whole złote; a form that is not in the table is taken as it is. */
function amountErrors(dane: DaneKreatora, positions?: XMLNode, fields?: [toPay: number, toRefund?: number]): string[] {
  if (!fields) return [];
  const differs = (amount: number, position?: number) => {
    const expected = Math.round(amount);
    return position && expected > 0 && Math.round(Number.parseFloat(textOf(positions?.[`tns:P_${position}`]))) !== expected;
  };
  const errors: string[] = [];
  if (differs(dane.suma_do_zaplaty_zwrotu(true), fields[0])) errors.push('niepoprawna kwota do zapłaty');
  if (differs(dane.suma_do_zaplaty_zwrotu(false), fields[1])) errors.push('niepoprawna kwota do zwrotu');
  return errors;
}

function textOf(content?: XMLContent): string {
  return (typeof content === 'string' ? content : content?._) ?? '';
}
