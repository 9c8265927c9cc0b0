import { DBPersonCompany } from '#data/DBPersonCompany';
import { DBPersonCompanyTypes } from '#data/DBPersonCompanyTypes';
import type { DaneKreatora } from '#pit/DaneKreatora';
import type { DanePrzychody } from '#pit/DanePrzychody';
import type { Osoba } from '#pit/OsobaRozliczenia';
import { Config } from '#settings/Config';
import { T } from '#texts/T';

const PREFIX = /^(firma|osoba)_/;

/** Takes over what was read from a picture of a form: what is uncertain is marked, and what could not be read left out. */
export function readScan(dane: DaneKreatora, who: Osoba, income: DanePrzychody): void {
  const person = dane.daneOsoby(who);
  const payer = Object.assign(new DBPersonCompany(), { czyFirma: DBPersonCompanyTypes.TYP_FIRMA });
  for (const record of [person, income]) Object.assign(record, { warningFields: {}, errorFields: {} });
  const read = Object.entries<{ v: unknown; q: string }>(income.daneOCR?.result ?? {});
  for (const [key, { q, v }] of read) {
    const [, owner] = PREFIX.exec(key) ?? [];
    const name = key.replace(PREFIX, '');
    const marked = owner === 'osoba' ? person : income;
    const isUnread = Number(q) <= Config.OCR_ERROR_QUALITY;
    if (isUnread) marked.errorFields![name] = T.kreatorWeryfikacjaFieldError;
    else if (Number(q) <= Config.OCR_VERIFY_QUALITY) marked.warningFields![name] = T.kreatorWeryfikacjaFieldWarning;
    const record = owner === 'osoba' ? person : owner === 'firma' ? payer : income;
    Object.assign(record, { [name]: isUnread ? '' : v });
  }
  income.nazwa = payer.getFullTitle();
}
