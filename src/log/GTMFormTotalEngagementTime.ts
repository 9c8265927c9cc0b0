import { BriskoStats, type TrackedForm } from './BriskoStats';
import { GTMEvents } from './GTMEvents';
import { StatEvents } from './StatEvents';
import { StepEngagementTime } from './StepEngagementTime';

/** Measures how long the user works on the form or the wizard started last, and on each of its steps. */
export class GTMFormTotalEngagementTime {
  static form: TrackedForm | null = null;
  /** Steps are sent in place of the total. */
  static isWizard = false;
  static steps: StepEngagementTime[] = [];
  private static _total: StepEngagementTime | null = null;

  static start(form: TrackedForm | null, isWizard = false): void {
    Object.assign(GTMFormTotalEngagementTime, { form, isWizard, steps: [], _total: new StepEngagementTime() });
  }

  /** The page is hidden: nothing counts until `rerun`. */
  static stop(): void {
    GTMFormTotalEngagementTime._total?.pause();
    for (const step of GTMFormTotalEngagementTime.steps) step.pause();
  }

  static rerun(): void {
    GTMFormTotalEngagementTime._total?.run();
    for (const step of GTMFormTotalEngagementTime.steps) if (step.active) step.run();
  }

  /** Goes over to the step of this name, for the first time or again. */
  static startStep(name: string): void {
    const { steps } = GTMFormTotalEngagementTime;
    GTMFormTotalEngagementTime.stopTrackActiveStep();
    const step = steps.find((known) => known.name === name);
    if (!step) {
      steps.push(new StepEngagementTime(name));
      return;
    }
    console.log('GTMFormTotalEngagementTime RESET_STEP', name);
    step.active = true;
    step.run();
  }

  static stopTrackActiveStep(active = false): void {
    for (const step of GTMFormTotalEngagementTime.steps) {
      if (!step.active) continue;
      step.pause();
      step.active = active;
      console.log('GTMFormTotalEngagementTime stopTrackActiveStep', step.name, step.engagementTime);
    }
  }

  static setForm(form: TrackedForm | null): void {
    GTMFormTotalEngagementTime.form = form;
  }

  static clear(): void {
    Object.assign(GTMFormTotalEngagementTime, { form: null, isWizard: false, steps: [], _total: null });
  }

  /** Ends the measuring and sends what was counted. */
  static sendFormTotalEngagementEvent(): void {
    const { form, isWizard, _total: total } = GTMFormTotalEngagementTime;
    total?.pause();
    GTMFormTotalEngagementTime.stopTrackActiveStep();
    if (total && isWizard) GTMFormTotalEngagementTime.sendWizardSteps(form);
    else if (total) {
      BriskoStats.trackFormEvent(StatEvents.FORM_EDITOR_ENGAGEMENT, form, {
        [GTMEvents.ENGAGEMENT_TIME_MSEC]: total.engagementTime,
      });
    }
    GTMFormTotalEngagementTime.clear();
  }

  static sendWizardSteps(form: TrackedForm | null): void {
    for (const step of GTMFormTotalEngagementTime.steps) {
      if (!step.engagementTime) continue;
      BriskoStats.trackFormEvent(StatEvents.WIZARD_ZELVO_ENGAGEMENT, form, {
        [GTMEvents.ENGAGEMENT_TIME_MSEC]: step.engagementTime,
        [GTMEvents.ACTION_NAME]: step.name,
      });
    }
  }
}
