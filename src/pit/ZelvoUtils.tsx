import type { ReactElement } from 'react';
import { IBANFormatter } from '#checks/IBANFormatter';
import { Config } from '#settings/Config';
import { deployment } from '#settings/deployment';
import { SettingsModel } from '#settings/SettingsModel';
import { CopyIcon } from '#ui/CopyIcon';
import { DataFormatter } from '#util/DataFormatter';
import { IBANUtil } from '#util/IBANUtil';
import { checkDeclaration, EDEK_XML_FIELDS } from './checkDeclaration';
import { DaneKreatora } from './DaneKreatora';
import { DaneWierzycielDluznik } from './DaneWierzycielDluznik';
import type { Osoba } from './OsobaRozliczenia';
import { wiekRowne0, zaokr } from './rounding';
import { taxAccount } from './taxAccount';
import { transferData } from './transferData';

const DECLARATIONS: Record<string, string> = {
  PIT28: 'PIT-28',
  PIT37: 'PIT-37',
  PIT36L: 'PIT-36L',
  PIT36: 'PIT-36',
  PIT38: 'PIT-38',
  PIT39: 'PIT-39',
};

const INCOME_SOURCES: Record<string, string> = {
  [DaneWierzycielDluznik.GOSPODARCZA]: 'pozarolnicza działalność gospodarcza',
  [DaneWierzycielDluznik.ROLNA_SPECJALNA]: 'działy specjalne produkcji rolnej',
  [DaneWierzycielDluznik.PIT_IP]: 'prawa własności intelektualnej (PIT/IP)',
  [DaneWierzycielDluznik.PROD_ROZL_ZWIERZ]: 'sprzedaż produktów roślinnych i zwierzęcych',
};

/** Tax operations that the screens of a return share. Records take the rounding from its own module. */
export class ZelvoUtils {
  static readonly EDEK_XML_FIELDS = EDEK_XML_FIELDS;
  static readonly zaokr = zaokr;
  static readonly wiekRowne0 = wiekRowne0;
  static readonly IBAN = IBANUtil.IBAN;
  /** The taxpayer's own account with the tax administration. */
  static readonly mikrorachunek = taxAccount;

  /** An amount as text, 0 for none. */
  static kwota(value: unknown, whole = false, decimals = 2): string {
    if (!value) return whole ? '0' : '0,00';
    return DataFormatter.formatNumber(value, whole ? 0 : decimals);
  }

  /** An amount with its unit that is never broken over two lines. */
  static formatAmountNoWrap(value: unknown, decimals = 2, unit = 'zł'): string {
    return `${DataFormatter.formatNumber(value, decimals)} ${unit}`.replaceAll(' ', '\u00a0');
  }

  /** The path from the return to a member of a person's sums. */
  static getSumField<Name extends string>(name: Name, person: Osoba = 'malzonek') {
    return `${person === 'podatnik' ? 'sumyPodatnik' : 'sumyMalzonek'}.${name}` as const;
  }

  static deklName(code: string): string {
    return DECLARATIONS[code] ?? 'brak nazwy';
  }

  /** Title of the source of income that a claim or debt belongs to. */
  static getTypZrodlaTitle(code: string | number): string {
    return INCOME_SOURCES[code] ?? '';
  }

  /** The year can be filled in but not sent yet. */
  static isSymulator(year: string | number): boolean {
    return Boolean(Config.SYMULATOR[Number(year)]);
  }

  /** Hands over what in an official declaration does not belong to the return. */
  static verifyEdeklXML(dane: DaneKreatora, xml: string, done: (errors: string[]) => void): void {
    done(checkDeclaration(dane, xml));
  }

  /** Where and how to transfer the tax; the dictionary of tax offices must be loaded. */
  static getDanePrzelewu(dane: DaneKreatora): ReactElement {
    return (
      <div className="payment-bank-data">
        {transferData(dane).map(({ label, value, copied }) => (
          <div key={label}>
            <b>{label}</b>
            <span>{IBANFormatter.formatIbanBankAccNumber(value)}</span>
            {copied && <CopyIcon text={value} />}
          </div>
        ))}
      </div>
    );
  }

  /** The form that opens the page of online tax payment; the caller submits it. */
  static blueMediaForm(dane: unknown): ReactElement | null {
    if (!(dane instanceof DaneKreatora)) return null;
    const { podatnikDane: payer } = dane;
    const values: Record<string, unknown> = {
      service: 'zelvo',
      period_type: 'Y',
      tax_country: 'PL',
      name: payer.pierwszeImie,
      lastname: payer.nazwisko,
      email: SettingsModel.getProperty(SettingsModel.USER_EMAIL),
      pesel: payer.PESEL,
      nip: payer.NIP,
      street: payer.Ulica || payer.Miejscowosc,
      street_house_no: payer.NrDomu,
      street_staircase_no: payer.NrLokalu,
      city: payer.Miejscowosc,
      postal_code: payer.KodPocztowy,
      period_year: dane.Rok,
      document_type: dane.arrAktywneDeklaracje?.[0]?.replace('PIT', 'PIT-'),
      // Of all forms together: a return may consist of a PIT-38 alone.
      tax_amount: dane.leftToPay() || '',
    };
    return (
      <form id="bmform" method="post" target="_blank" action={`${deployment.sites.taxPayments}/platnosci/?show=1`} rel="noopener">
        {Object.entries(values).map(([name, value]) => (
          <input key={name} type="hidden" name={name} value={String(value ?? '')} />
        ))}
      </form>
    );
  }
}
