import { refreshFormFlags } from '../formFlags';
import { addSteps } from './addSteps';
import { ending, hasReport } from './ending';
import { otherReliefs } from './otherReliefs';
import { incomeSteps, paymentSteps } from './person';
import { reliefs } from './reliefs';
import type { StepContext } from './StepContext';
import { start } from './start';

/** Adds all steps that the return calls for, in their order. */
export function listSteps(context: StepContext): void {
  const { dane, joint } = context;
  addSteps(context, start);
  if (!dane.oswiadczenie) addSteps(context, incomeSteps('podatnik'));
  // Which form it is follows from the incomes, of the spouse in a joint return; the steps from here on depend on it.
  refreshFormFlags(dane, 'podatnik');
  addSteps(context, paymentSteps('podatnik'));
  if (joint && !dane.oswiadczenie) {
    addSteps(context, incomeSteps('malzonek'));
    refreshFormFlags(dane, 'malzonek');
  }
  addSteps(context, paymentSteps('malzonek'));
  addSteps(context, reliefs);
  if (dane.inne_ulgi) addSteps(context, otherReliefs);
  for (const person of ['podatnik', 'malzonek'] as const) {
    if (!hasReport(context, person)) context[person].dluznikWierzycielArr.removeAll();
  }
  addSteps(context, ending);
}
