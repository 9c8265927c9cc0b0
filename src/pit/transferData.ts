import { CommonCollections } from '#data/CommonCollections';
import type { DBPersonCompany } from '#data/DBPersonCompany';
import { DBPersonCompanyTypes } from '#data/DBPersonCompanyTypes';
import { IdentyfikatorPodatkowyTypes } from '#data/IdentyfikatorPodatkowyTypes';
import { FieldUtils } from '#fields/FieldUtils';
import { DataFormatter } from '#util/DataFormatter';
import { looselyEqual } from '#util/looselyEqual';
import { StringUtil } from '#util/StringUtil';
import { correctionNote } from './correctionNote';
import type { DaneKreatora } from './DaneKreatora';
import type { Osoba } from './OsobaRozliczenia';
import { taxAccount } from './taxAccount';

/** A line of the transfer data. */
export interface TransferLine {
  label: string;
  value: string;
  /** The value can be copied into a bank's form. */
  copied?: boolean;
}

interface Transfer {
  symbol: string;
  person: Osoba;
  amount: number;
}

/** The tax that is to be paid; with several the last one, the main form giving way to all others. */
function transferOf(dane: DaneKreatora): Transfer {
  const { sumyPodatnik, sumyMalzonek } = dane;
  const main = dane.czyPIT36() ? 'PIT-36' : dane.czyPIT36L() ? 'PIT-36L' : 'PIT-37';
  const others: [applies: boolean, transfer: Transfer][] = [
    [dane.czyPIT38Podatnik(), { symbol: 'PIT-38', person: 'podatnik', amount: sumyPodatnik.doZaplatyPit38 }],
    [dane.czyPIT28(), { symbol: 'PIT-28', person: 'podatnik', amount: sumyPodatnik.kwotaDoZaplaty_28 }],
    [dane.czyPIT38Malzonek(), { symbol: 'PIT-38', person: 'malzonek', amount: sumyMalzonek.doZaplatyPit38 }],
    [dane.czyPIT39Podatnik(), { symbol: 'PIT-39', person: 'podatnik', amount: sumyPodatnik.pit39DoZaplaty }],
    [dane.czyPIT39Malzonek(), { symbol: 'PIT-39', person: 'malzonek', amount: sumyMalzonek.pit39DoZaplaty }],
  ];
  const ofMain: Transfer = { symbol: main, person: 'podatnik', amount: dane.doZaplaty };
  const transfers = [ofMain, ...others.flatMap(([applies, transfer]) => (applies ? transfer : []))];
  // After a correction a refund may have to be paid back by a form that leaves nothing to pay.
  const transfer = transfers.findLast(({ amount }) => amount > 0) ?? transfers.at(-1)!;
  return dane.difference() === undefined ? transfer : { ...transfer, amount: dane.leftToPay() };
}

interface TaxOffice {
  title: string;
  adres: string;
}

/** What the payer writes into the transfer. Who does not name the tax office must have loaded the dictionary of them. */
export function transferData(
  dane: DaneKreatora,
  office: TaxOffice | null = CommonCollections.instance.defUrzedySkarbowe.getItemById(dane.podatnikDane.KodUrzedu),
): TransferLine[] {
  const { symbol, person, amount } = transferOf(dane);
  const payer = dane.daneOsoby(person);
  const note = correctionNote(dane);
  const officeCode = dane.podatnikDane.KodUrzedu;
  const byNIP = looselyEqual(payer.czyPESEL, IdentyfikatorPodatkowyTypes.NIP);
  return [
    {
      label: 'Nazwa i adres organu podatkowego: ',
      value: office ? `${office.title}, ${office.adres}` : officeCode || 'Nie podano',
      copied: true,
    },
    {
      label: 'Nr rachunku bankowego: ',
      value:
        taxAccount(payer.PESEL, payer.NIP, payer.czyPESEL) ||
        'Musisz podać poprawny NIP lub PESEL, by wygenerować numer konta US',
      copied: true,
    },
    { label: 'Kwota: ', value: DataFormatter.formatNumber(amount || 0), copied: true },
    ...(note ? [{ label: 'Korekta: ', value: note }] : []),
    { label: 'Nazwa i adres zobowiązanego: ', value: payerText(payer), copied: true },
    { label: 'Typ identyfikatora: ', value: byNIP ? 'N' : 'P' },
    { label: 'Identyfikator: ', value: (byNIP ? payer.NIP : payer.PESEL) || 'Nie podano' },
    { label: 'Okres: ', value: `${dane.Rok?.slice(2, 4)}R` },
    { label: 'Symbol formularza: ', value: symbol },
  ];
}

/** Name and address; the town stands apart only when the post office is in another one. */
function payerText(payer: DBPersonCompany): string {
  const townOf = (town?: string) => StringUtil.toUpperFirst(StringUtil.trim(town));
  const { KodPocztowy, Miejscowosc, NrDomu, NrLokalu, nazwisko, Poczta, pierwszeImie, Ulica } = payer;
  const place = [townOf(Miejscowosc), townOf(Poczta), Ulica, KodPocztowy, NrDomu, NrLokalu] as const;
  return FieldUtils.formatAdressString(DBPersonCompanyTypes.TYP_OSOBA, '', pierwszeImie, nazwisko, ...place, ', ', '');
}
