import type { DBForm } from '#model/DBForm';
import type { DaneKreatora } from '#pit/DaneKreatora';
import type { SumyPrzychody } from '#pit/SumyPrzychody';

/** What the presence and the texts of a step depend on. */
export interface StepContext {
  dane: DaneKreatora;
  /** The sums of each person. */
  podatnik: SumyPrzychody;
  malzonek: SumyPrzychody;
  /** The spouses settle together. */
  joint: boolean;
  /** The document of the return, once there is one. */
  form: DBForm | null;
  /** The wizard was started for the prepared return. */
  twojEpit: boolean;
}

export function contextOf(dane: DaneKreatora, form: DBForm | null = null, twojEpit = false): StepContext {
  return {
    dane,
    podatnik: dane.sumyPodatnik,
    malzonek: dane.sumyMalzonek,
    joint: dane.rozliczenieZMalzonkiem(),
    form,
    twojEpit,
  };
}
