import { DanePrzychody } from '#pit/DanePrzychody';

const PIT_11 = 'DPit11R2022';

/** The pages that are not named like the kind of income. */
const PAGES: Record<string, string> = {
  [DanePrzychody.TYP_PIT_11]: PIT_11,
  [DanePrzychody.TYP_PIT_11A_40A]: 'KreatorPrzychodyPIT40A11ADane',
  [DanePrzychody.TYP_PIT_DZagraniczne36]: 'DZagraniczne36',
  [DanePrzychody.TYP_PIT_DZagraniczne38]: 'DZagraniczne38',
  [DanePrzychody.TYP_PIT_DZagraniczne39]: 'DZagraniczne39',
  [DanePrzychody.TYP_PIT_PrzychodyArt45ust3c]: 'PrzychodyArt45Ust3c',
  [DanePrzychody.TYP_PIT_WszystkieZaliczkiPIT36]: 'DWszystkieZaliczkiPIT36',
};

/** The page on which an income is entered; an unknown kind is shown as a PIT-11. */
export function incomePage(income: DanePrzychody): string {
  return PAGES[income.typ] ?? (income.getTitle(true) ? income.typ : PIT_11);
}
