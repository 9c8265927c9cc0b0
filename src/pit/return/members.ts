import { joinMembers } from '../joinMembers';
import { attachmentMembers } from './attachments';
import { housingMembers } from './housing';
import { identityMembers, screenMembers } from './identity';
import { internetMembers } from './internet';
import { lumpSumTaxMembers } from './lumpSumTax';
import { minorsMembers } from './minors';
import { oppMembers } from './opp';
import { exemptBusinessMembers, otherInformationMembers, taxationMembers } from './otherInformation';
import { reliefMembers, youngAndChildrenMembers } from './reliefs';
import { resultMembers } from './results';
import { preparedReturnMembers, refundAccountMembers, sendingMembers } from './sending';
import { optimiserMembers, wizardMembers } from './wizard';

/** All simple members of a return, in the order in which they are stored. */
export const returnMembers = (record: object) =>
  joinMembers(
    record,
    identityMembers(),
    screenMembers(),
    wizardMembers(),
    optimiserMembers(),
    minorsMembers(),
    reliefMembers(),
    youngAndChildrenMembers(),
    internetMembers(),
    housingMembers(),
    taxationMembers(),
    otherInformationMembers(),
    exemptBusinessMembers(),
    lumpSumTaxMembers(),
    resultMembers(),
    attachmentMembers(),
    sendingMembers(),
    refundAccountMembers(),
    preparedReturnMembers(),
    oppMembers(),
  );
