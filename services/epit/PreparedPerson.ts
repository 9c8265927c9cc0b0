/** A person whose prepared return is asked for, as he has proved who he is. */
export interface PreparedPerson {
  /** 1 by amounts, 2 and 3 on the portal, 4 on the portal and for last year's income alone, 0 takes no part. */
  method: number;
  /** PESEL or NIP. */
  id: string;
  /** "DD.MM.YYYY". */
  birthDate: string;
  lastIncome: number;
  thisIncome: number;
}

/** Who logs in on the portal where nobody has been named: the taxpayer, and his spouse. */
export const VISITORS = [
  { id: '90010112349', birthDate: '01.01.1990', lastIncome: 50_000 },
  { id: '92020212341', birthDate: '02.02.1992', lastIncome: 40_000 },
];
