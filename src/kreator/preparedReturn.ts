import { TwojEpitInput } from '#pit/TwojEpitInput';
import { Config } from '#settings/Config';
import { DeviceUtil } from '#util/DeviceUtil';
import type { PitKreatorController } from './PitKreatorController';
import { ports } from './ports';

/** Fetches the return that the tax administration has prepared. */
export function load(kreator: PitKreatorController): void {
  const { dane, twojEpit } = kreator;
  const origin = !twojEpit ? 'kreator' : Config.TWOJEPIT_ADVERT ? 'advert' : 'home';
  const onResult = () => {
    kreator._refreshSteps();
    if (kreator.form?.settings) kreator.form.settings.origin = 'twoj-epit';
    kreator.goToStepUrl('twojepit/podsumowanie');
  };
  const onFault = (fault?: unknown) => handleFault(kreator, fault);
  kreator.twojEpitOperation?.dispose();
  kreator.twojEpitOperation = ports.importPreparedReturn(usesAssistant(kreator), dane, onResult, onFault, origin);
}

/** The user does without the prepared return. */
export function cancel(kreator: PitKreatorController): void {
  Object.assign(kreator.dane, { twojEpitPodatnikCheck: false, twojEpitMalzonekCheck: false });
  kreator.twojEpit = false;
  kreator.twojEpitCancelled = true;
  kreator._refreshSteps();
  kreator.currentIndex = 0;
  kreator.goToStepUrl('sposob-opodatkowania');
}

/** A person whose identity was refused corrects it; without a fault the user has given up. */
function handleFault(kreator: PitKreatorController, fault?: unknown): void {
  Object.assign(kreator.dane, { twojEpitResult: null, twojEpitError: null });
  if (!fault) cancel(kreator);
  else if (fault === 'podatnik') kreator.goToStepUrl('twojepit/dane-podatnika');
  else if (fault === 'malzonek') kreator.goToStepUrl('twojepit/dane-malzonka');
}

/** Whether the import runs through the assistant on this computer. */
function usesAssistant({ dane }: PitKreatorController): boolean {
  const inputs = [dane.twojEpitPodatnikInput, dane.twojEpitMalzonekInput];
  const isIdentified = inputs.some((input) => input && input.typAutoryzacji > TwojEpitInput.AUTH_TYPE_KWOTY);
  return DeviceUtil.canRunAssistant() && (isIdentified || Config.KAVELID_KWOTA);
}
