import { expect, test } from 'vitest';
import { DanePrzychody } from '#pit/DanePrzychody';
import { PopupManager } from '#ui/PopupManager';
import { mount } from '../testing/mount';
import { PitKreatorController } from './PitKreatorController';
import { addSteps } from './steps/addSteps';
import { incomeSteps } from './steps/person';
import type { StepContext } from './steps/StepContext';
import { openDevice, wizard } from './testing';
import { ZelvoControllerState } from './ZelvoControllerState';

/** The wizard of an earlier year: only its steps and its rules are its own. */
class EarlierWizard extends PitKreatorController {
  override _listSteps(context: StepContext): void {
    addSteps(context, incomeSteps('podatnik'));
  }

  override _refreshBlokady(): void {}

  override _acceptsIncome(_person: string, kind: string): boolean {
    return kind !== DanePrzychody.TYP_PIT_DPit8C;
  }
}

test('the wizard of another year needs no more than its steps and rules to add an income', async () => {
  openDevice();
  mount(<PopupManager />);
  ZelvoControllerState.kreator = new EarlierWizard(null, false, false, false, '2021');
  await wizard().start();
  const { przychodyPodatnik } = wizard().dane;
  wizard().przychodyAdd('podatnik', DanePrzychody.TYP_PIT_DPit8C);
  expect(przychodyPodatnik.length).toBe(0);

  wizard().przychodyAdd('podatnik');
  expect(wizard().currentStep!.url).toBe('przychody/podatnik/dpit11-1');
  await expect.poll(() => document.querySelector('.popups .page-buttons-inline')).not.toBeNull();
  PopupManager.instance!.removeLastPopup();
  await expect.poll(() => przychodyPodatnik.length).toBe(0);
});
