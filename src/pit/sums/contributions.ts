/** Social and health contributions: those paid from business, and the deducted totals. */
export const contributionMembers = () => ({
  skladSpolKrajDzialGosp: 0, // social, paid from business
  skladSpolZagrDzialGosp: 0, // of which foreign
  skladZdrowKrajDzialGosp: 0, // health, paid from business: the deductible part
  skladZdrowZagrDzialGosp: 0, // of which foreign
  skladkaZdrowZapl: 0, // health, as paid (years before 2022)
  skladkiSpol: 0, // social, deducted
  skladkiSpolZagr: 0, // of which foreign
  skladkiZdrow: 0, // health, deducted
  _sumSkladkiZdrow: 0, // deductible health contribution, as the page shows it
  skladkiZdrowZagr: 0, // of which foreign
});

/** Members that the contributions pages add. */
export interface ContributionChoices {
  /** The deductible health contribution follows from the one paid (`skladkaZdrowZapl`). */
  obliczSkladkaZdr?: boolean;
  /** The social contribution was deducted elsewhere, so it refunds nothing of the relief for children. */
  nieZaliczajSklSpolUjWKosztach?: boolean;
}
