import type { SimpleCollection } from '#data/SimpleCollection';
import type { Osoba } from '../OsobaRozliczenia';
import type { KnownPerson } from '../partWith';
import type { TakenOver } from '../takenOver';
import { unset } from '../unset';

/** State of the wizard and of the persons. */
export const wizardMembers = () => ({
  title: unset.text,
  dbForm: unset.any,
  typKreatora: 1, // 1: PIT wizard
  oswiadczenie: false, // a statement for the tax office, without incomes
  demo: false,
  krokKreatorProsty: false,
  listaKrokow: unset.any,
  jakiPitWystawic: '', // form that is forced: "PIT36", "PIT37", "PIT38" or "PIT39"
  poprzedniJakiPitWystawic: unset.text,
  brakDanych: false, // the taxpayer's data are left for later
  brakDanychMalz: false, // the spouse's data are left for later
  daneKontaktoweOpcjonalne: false, // the box with the contact for the organisation is open
  malzonekPITO: unset.flag, // the spouse's data go into PIT/O
  malzonekPITD: unset.flag, // the spouse's data go into PIT/D
  znaneOsoby: unset.any as Partial<Record<Osoba, KnownPerson>> | undefined, // by which it is told that another one was typed
  przepisane: unset.any as TakenOver | undefined, // what came with the taxpayer from an earlier return
  pelnomocnik: '',
  PESEL: unset.text,
  NIP: unset.text,
  NIP1P: unset.text,
  NIP1M: unset.text,
  malzonek_kraj__dekl: unset.text,
  zmienionyAdres: unset.flag,
  informacjeObliczPITY: unset.any, // explanation of the computation: entries with `title` and `text`
  informacjeDzieci: unset.any as SimpleCollection<string> | null | undefined, // those of `informacje` that the children's page tells itself
  obliczenie: unset.any as SimpleCollection | undefined, // the computation line by line, as the return prints it
});

/** The employee-cost optimiser. */
export const optimiserMembers = () => ({
  optymalizator: unset.flag, // the optimiser has computed the return
  czyPokazacHipotetyczny: unset.flag,
  czyPrzyslugujeHipotetyczny: unset.flag, // a hypothetical tax was computed
  hipotetycznyKwota: 0, // above 0 a refund, below 0 a payment
});
