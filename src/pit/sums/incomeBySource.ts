import { SumyDzialGosp } from '../SumyDzialGosp';

/** Revenue, costs, income, loss and advances over all entries of the person, by source. */
export const incomeBySourceMembers = () => ({
  przychStosunekPracy: 0,
  kosztStosunekPracy: 0,
  dochStosunekPracy: 0,
  stratStosunekPracy: 0,
  zalStosunekPracy: 0,
  przychEmerytKrajowe: 0,
  zalEmerytKrajowe: 0,
  przychDzialOsobista: 0,
  kosztDzialOsobista: 0,
  dochDzialOsobista: 0,
  stratDzialOsobista: 0,
  zalDzialOsobista: 0,
  przychZbycie: 0,
  kosztZbycie: 0,
  dochZbycie: 0,
  stratZbycie: 0,
  przychNierej: 0,
  kosztNierej: 0,
  dochNierej: 0,
  stratNierej: 0,
  przychPrzetwProdukty: 0,
  kosztPrzetwProdukty: 0,
  dochPrzetwProdukty: 0,
  stratPrzetwProdukty: 0,
  przychPrawaAutor: 0,
  kosztPrawaAutor: 0,
  dochPrawaAutor: 0,
  stratPrawaAutor: 0,
  zalPrawaAutor: 0,
  przychPrawaAutorArt22: 0,
  kosztPrawaAutorArt22: 0,
  kosztPrawaAutorArt22__dekl: 0,
  przychInneZrodla: 0,
  kosztInneZrodla: 0,
  dochInneZrodla: 0,
  stratInneZrodla: 0,
  zalInneZrodla: 0,
  przychNajem: 0,
  kosztNajem: 0,
  dochNajem: 0,
  stratNajem: 0,
  zalNajem: 0,
  zap_zalNajem: 0,
});

/** The business sums and the totals of the return on the scale or the linear tax. */
export const totalMembers = () => ({
  dzialGosp: new SumyDzialGosp(),
  przych: 0, // of any form but PIT-28
  koszt: 0,
  doch: 0,
  zap_zal: 0, // advances paid
  zal: 0, // advances withheld
});
