/** Members that an entry has only once the page of its kind sets them. */
export interface IncomeByPage {
  // PIT-11: revenue of art. 20, fields 98, 100, 102 and 104
  przychArt20_1?: number;
  przychArt20_2?: number;
  przychArt20_3?: number;
  przychArt20_4?: number;

  // Pensions
  emerytury_przychod?: number;
  /** Benefits received unduly and paid back. */
  kwota_niezaleznie_pobrane_swiadczenia?: number;
  /** Refund of a health contribution deducted before. */
  kwota_pit36_doliczenia_podatku?: number;

  // Virtual currencies and foreign income
  kosztKrypto?: number;
  kosztKryptoPoprzRok?: number;
  pitzg_podatek_pit38?: number;
  pitzg_podatek_pit38_krypto?: number;
  pitzg_podatek_pit39?: number;

  // Sale of things, processed and food products
  przychZbycie?: number;
  kosztZbycie?: number;
  kosztPrzetwProdukty?: number;
  art17_2?: number;
  s_art17_20?: number;

  // Subsidy or refund by lump-sum rate
  dotacja_2?: number;
  dotacja_3?: number;
  dotacja_55?: number;
  dotacja_85?: number;
  dotacja_85_najem?: number;
  dotacja_10?: number;
  dotacja_12?: number;
  dotacja_125?: number;
  dotacja_125_najem?: number;
  dotacja_14?: number;
  dotacja_15?: number;
  dotacja_17?: number;

  // Tax years 2016 to 2021
  przychRolnSpoldz?: number;
  zalRolnSpoldz?: number;
  przychAresztSkaz?: number;
  zalAresztSkaz?: number;
  przychFGSP?: number;
  zalFGSP?: number;
  przychCzynSpol?: number;
  kosztCzynSpol?: number;
  zalCzynSpol?: number;
  dochZwol1?: number;
  dochZwol2?: number;
  skladkiSpolZagr?: number;
  skladkiZdrowZagr?: number;
  kwotaWolnaStypendium?: number;
  zalStypendium?: number;
  /** Layout of the PIT-8C. */
  pit8c2019?: any;
}
