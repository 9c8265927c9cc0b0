import { DBPersonCompany } from '#data/DBPersonCompany';
import type { DaneKreatora } from './DaneKreatora';
import { noteLastIncome } from './lastIncome';
import type { Osoba } from './OsobaRozliczenia';
import { accountIn, BITS, holdersOf, NOBODY, putAccount } from './refundAccount';
import { TwojEpitInput } from './TwojEpitInput';
import { dropCopied } from './takenOver';

/** Gives back what a return says now of the taxpayer's account and of his last income, should he come back. */
export function keepBelongings(dane: DaneKreatora): () => void {
  const { kwotaPoprzedniRok, kwotaPoprzedniRokZa, rachunekCzyj, zglasza_konto } = dane;
  const account = accountIn(dane.podatnikDane);
  return () => {
    putAccount(dane, account, rachunekCzyj);
    Object.assign(dane, { zglasza_konto, kwotaPoprzedniRok, kwotaPoprzedniRokZa });
  };
}

/**
 * Takes out of a return what goes with a person who is no longer in it: the account for the refund, the amounts by which he
 * proves who he is, and what was copied from his last return. His own data are cleared by whoever knows what takes their place.
 */
export function partWith(dane: DaneKreatora, person: Osoba): void {
  const isTaxpayer = person === 'podatnik';
  // An account of which nothing is noted came with the taxpayer.
  const holders = holdersOf(dane) || BITS.podatnik;
  if (holders & BITS[person]) {
    putAccount(dane);
    dane.zglasza_konto = NOBODY;
  }
  const input = isTaxpayer ? dane.twojEpitPodatnikInput : dane.twojEpitMalzonekInput;
  // How somebody proves it was chosen for the return.
  input?.deserializeFromServer({ ...new TwojEpitInput(), typAutoryzacji: input.typAutoryzacji });
  if (!isTaxpayer) return;
  // A spouse of whom nothing else is known yet has surname and address from him.
  const { NIP, PESEL, pierwszeImie } = dane.malzonekDane;
  if (!NIP && !PESEL && !pierwszeImie) dane.malzonekDane.assignFields(new DBPersonCompany(), DBPersonCompany.MALZONEK_FIELDS);
  noteLastIncome(dane, 0);
  dropCopied(dane);
}
