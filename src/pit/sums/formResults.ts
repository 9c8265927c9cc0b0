/** Results that only the forms show, among them those of the lump-sum rates that came in 2022. */
export const formResultMembers = () => ({
  podatekKrypto: 0, // tax on virtual currencies
  terminal_28: 0, // what was granted of a payment terminal

  // 12%
  art17_12_28: 0,
  dzialSpolki_12_28: 0,
  sum_12_28: 0,
  przyslugujaceOdliczenia_12_28: 0,
  przyslugujaceOdliczenia_12_28_etoll: 0,
  pitwz_12_28zm: 0,
  pitwz_12_28zw: 0,
  podstawaOpod_12_28: 0,
  ryczalt_12_28: 0,

  // 14%
  art17_14_28: 0,
  dzialSpolki_14_28: 0,
  sum_14_28: 0,
  przyslugujaceOdliczenia_14_28: 0,
  przyslugujaceOdliczenia_14_28_etoll: 0,
  pitwz_14_28zm: 0,
  pitwz_14_28zw: 0,
  podstawaOpod_14_28: 0,
  ryczalt_14_28: 0,

  // 20%, until 2020
  przyslugujaceOdliczenia_20_28_etoll: 0,

  // Bad debts of earlier years
  odlNieodlPoprzLatach_3_28: 0,
  odlNieodlPoprzLatach_55_28: 0,
  odlNieodlPoprzLatach_85_28: 0,
  odlNieodlPoprzLatach_10_28: 0,
  odlNieodlPoprzLatach_12_28: 0,
  odlNieodlPoprzLatach_125_28: 0,
  odlNieodlPoprzLatach_14_28: 0,
  odlNieodlPoprzLatach_15_28: 0,
  odlNieodlPoprzLatach_17_28: 0,
  odlNieodlPoprzLatach_20_28: 0,
});
