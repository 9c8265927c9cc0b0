import { DataFormatter } from '#util/DataFormatter';

/** Per cent of the tax that an organisation may get. The first page names it, and does without the other figures. */
export const organisationShare = (year: string): number => (year < '2022' ? 1 : 1.5);

/** As texts write it: "1,5%". */
export const organisationShareText = (year: string): string => `${DataFormatter.dotToComa(organisationShare(year))}%`;
