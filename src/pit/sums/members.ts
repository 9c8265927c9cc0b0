import { joinMembers } from '../joinMembers';
import { badDebtMembers, ipBadDebtMembers } from './badDebts';
import { companionMembers } from './companions';
import { computedMembers } from './computed';
import { contributionMembers } from './contributions';
import { deductionMembers } from './deductions';
import { employmentMembers } from './employment';
import { exemptionMembers, foreignAndNewBusinessMembers } from './exemptions';
import { formResultMembers } from './formResults';
import { incomeBySourceMembers, totalMembers } from './incomeBySource';
import { incomeKindMembers } from './incomeKinds';
import { ipBoxMembers } from './ipBox';
import { pit28RentMembers } from './pit28Rent';
import { pit28RevenueMembers, pit28ShareMembers } from './pit28Revenue';
import { pit28BaseMembers, pit28TaxMembers } from './pit28Tax';
import { advanceMembers, pit36Members } from './pit36';
import { pit38Members } from './pit38';
import { pit39Members } from './pit39';
import { reliefsFrom2022Members } from './reliefsFrom2022';

/** All members of a person's sums, in the order in which they are stored. */
export const sumsMembers = (record: object) =>
  joinMembers(
    record,
    incomeKindMembers(),
    incomeBySourceMembers(),
    totalMembers(),
    contributionMembers(),
    deductionMembers(),
    pit38Members(),
    exemptionMembers(),
    foreignAndNewBusinessMembers(),
    pit36Members(),
    advanceMembers(),
    pit39Members(),
    pit28RevenueMembers(),
    pit28ShareMembers(),
    pit28BaseMembers(),
    pit28TaxMembers(),
    companionMembers(),
    computedMembers(),
    ipBoxMembers(),
    employmentMembers(),
    badDebtMembers(),
    ipBadDebtMembers(),
    pit28RentMembers(),
    reliefsFrom2022Members(),
    formResultMembers(),
  );
