import type { KreatorStep } from '../KreatorStep';
import { ending } from './ending';
import { otherReliefs } from './otherReliefs';
import { incomeSteps, paymentSteps } from './person';
import { reliefs } from './reliefs';
import type { StepContext } from './StepContext';
import { start } from './start';
import { stepsOf } from './stepsOf';

/** All steps that the return calls for, in their order. It changes nothing: `alignReturn` has made ready what they edit. */
export function listSteps(context: StepContext): KreatorStep[] {
  const { dane, joint } = context;
  return stepsOf(context, [
    ...start,
    ...(dane.oswiadczenie ? [] : incomeSteps('podatnik')),
    ...paymentSteps('podatnik'),
    ...(joint && !dane.oswiadczenie ? incomeSteps('malzonek') : []),
    ...paymentSteps('malzonek'),
    ...reliefs,
    ...(dane.inne_ulgi ? otherReliefs : []),
    ...ending,
  ]);
}
