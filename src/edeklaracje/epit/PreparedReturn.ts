/** One declaration that the state has prepared. */
export interface PreparedReturn {
  /** "PIT37". */
  symbol: string;
  /** The return as the wizard takes it over: XML in Base64. */
  result: string;
  /** Whose it is, in the server's words. */
  loginData: string;
}

/** What the server found. */
export interface PreparedReturns {
  warnings?: { errorMessage: string; data?: unknown }[];
  dataPity?: PreparedReturn[];
  /** Incomes of the year before that belong to somebody else than who files. */
  kwotyTEPPoprzedniRok?: { kwota: number; pierwszeImie: string; nazwisko: string; nip: string; pesel: string }[];
}
