import { FaultVO } from '#lib/FaultVO';
import { TwojEpitInput } from '#pit/TwojEpitInput';
import { Config } from '#settings/Config';
import { DeviceUtil } from '#util/DeviceUtil';
import type { KreatorController } from './KreatorController';
import { ports } from './ports';

/** Fetches the return that the tax administration has prepared. */
export async function load(kreator: KreatorController): Promise<void> {
  const { dane } = kreator;
  kreator.twojEpitOperation?.dispose();
  const operation = await ports.preparedReturnOperation(dane, usesAssistant(kreator)).catch((error) => {
    console.warn('preparedReturn', error);
    throw new FaultVO(FaultVO.STATUS_SERVICE_UNAVAILABLE);
  });
  if (kreator.disposed) return;
  kreator.twojEpitOperation = operation;
  try {
    await operation.asyncExecute();
  } catch (fault) {
    handleFault(kreator, fault);
    return;
  }
  dane.obliczSumy();
  if (kreator.form?.settings) kreator.form.settings.origin = 'twoj-epit';
  kreator.goToStepUrl('twojepit/podsumowanie');
}

/** The user does without the prepared return. */
export function cancel(kreator: KreatorController): void {
  Object.assign(kreator.dane, { twojEpitPodatnikCheck: false, twojEpitMalzonekCheck: false });
  kreator.twojEpit = false;
  kreator.twojEpitCancelled = true;
  kreator.goToStepUrl('sposob-opodatkowania');
}

/** A person whose identity was refused corrects it; of anything else the user has been told. */
function handleFault(kreator: KreatorController, fault: unknown): void {
  Object.assign(kreator.dane, { twojEpitResult: null, twojEpitError: null });
  if (fault === 'podatnik') kreator.goToStepUrl('twojepit/dane-podatnika');
  else if (fault === 'malzonek') kreator.goToStepUrl('twojepit/dane-malzonka');
}

/** Whether the import runs through the assistant on this computer. */
function usesAssistant({ dane }: KreatorController): boolean {
  const inputs = [dane.twojEpitPodatnikInput, dane.twojEpitMalzonekInput];
  const isIdentified = inputs.some((input) => input && input.typAutoryzacji > TwojEpitInput.AUTH_TYPE_KWOTY);
  return DeviceUtil.canRunAssistant() && (isIdentified || Config.KAVELID_KWOTA);
}
