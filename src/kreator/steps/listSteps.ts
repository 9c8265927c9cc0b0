import type { KreatorStep } from '../KreatorStep';
import { ending } from './ending';
import { otherReliefs } from './otherReliefs';
import { dataStep, incomeSteps, paymentSteps } from './person';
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
    // Until 2021 the statement of both spouses names the second one.
    ...(joint ? (dane.oswiadczenie ? [{ ...dataStep('malzonek'), to: '2021' as const }] : incomeSteps('malzonek')) : []),
    ...paymentSteps('malzonek'),
    ...reliefs,
    ...(dane.inne_ulgi ? otherReliefs : []),
    ...ending,
  ]);
}
