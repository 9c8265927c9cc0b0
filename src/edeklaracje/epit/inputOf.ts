import type { DaneKreatora } from '#pit/DaneKreatora';
import type { Osoba } from '#pit/OsobaRozliczenia';
import { TwojEpitInput } from '#pit/TwojEpitInput';

const INPUTS = { podatnik: 'twojEpitPodatnikInput', malzonek: 'twojEpitMalzonekInput' } as const;

/** The member that holds how a person proves who he is. */
export const inputName = (person: Osoba) => INPUTS[person];

/** What a person has entered for it, made with the first page that asks. */
export function inputOf(dane: DaneKreatora, person: Osoba): TwojEpitInput {
  dane[INPUTS[person]] ||= new TwojEpitInput();
  return dane[INPUTS[person]]!;
}
