import { CURRENT_YEAR } from '#settings/taxYears';

const SETTINGS = ['licenseAccepted_v2', `licenseAccepted_v2${CURRENT_YEAR}`, 'cloudRegisterLoginBanner'];

/** What the browser of a visitor has kept who has answered what either edition asks at its start, and wants to hear no more of the drive. */
export const ANSWERED: Record<string, string> = Object.fromEntries(
  ['', 'brisko/'].flatMap((edition) => SETTINGS.map((name) => [`${edition}settings.${name}`, 'true'])),
);
