import { expect, test, vi } from 'vitest';
import { DaneKreatora } from '#pit/DaneKreatora';
import { TwojEpitInput } from '#pit/TwojEpitInput';
import { DeviceUtil } from '#settings/DeviceUtil';
import { inputsOf } from './inputsOf';

test.each([
  ['where the assistant can run', true, TwojEpitInput.AUTH_TYPE_PROFIL_ZAUFANY],
  ['on a phone, by the amounts that were asked for there', false, TwojEpitInput.AUTH_TYPE_KWOTY],
])('who has chosen his trusted profile is authorised by it %s', (_where, canRun, expected) => {
  vi.spyOn(DeviceUtil, 'canRunAssistant').mockReturnValue(canRun);
  const dane = new DaneKreatora('2023', 1, true);
  const twojEpitPodatnikInput = Object.assign(new TwojEpitInput(), { typAutoryzacji: TwojEpitInput.AUTH_TYPE_PROFIL_ZAUFANY });
  Object.assign(dane, { twojEpitPodatnikCheck: true, twojEpitPodatnikInput });
  const { malzonek, podatnik } = inputsOf(dane);
  expect([podatnik.typAutoryzacji, malzonek.typAutoryzacji]).toEqual([expected, 0]);
});
