import { joinMembers } from '../joinMembers';
import { businessMembers, lumpSumMembers, otherSourceMembers } from './business';
import { capitalMembers, realEstateMembers } from './capital';
import { entryMembers } from './entry';
import { foreignMembers } from './foreign';
import { contributionAndPensionMembers, exemptMembers, pit11Members } from './pit11';
import { displayMembers, minorsCopyMembers } from './transient';

/** All members of an income entry, in the order in which they are stored. */
export const incomeMembers = (record: object) =>
  joinMembers(
    record,
    entryMembers(),
    pit11Members(),
    exemptMembers(),
    contributionAndPensionMembers(),
    businessMembers(),
    lumpSumMembers(),
    otherSourceMembers(),
    capitalMembers(),
    realEstateMembers(),
    foreignMembers(),
    displayMembers(),
    minorsCopyMembers(),
  );
