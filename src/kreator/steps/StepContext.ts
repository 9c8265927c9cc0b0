import type { DaneKreatora } from '#pit/DaneKreatora';
import type { SumyPrzychody } from '#pit/SumyPrzychody';
import type { KreatorController } from '../KreatorController';

/** What the presence and the texts of a step depend on. */
export interface StepContext {
  kreator: KreatorController;
  dane: DaneKreatora;
  /** The sums of each person. */
  podatnik: SumyPrzychody;
  malzonek: SumyPrzychody;
  /** The spouses settle together. */
  joint: boolean;
}

export function contextOf(kreator: KreatorController): StepContext {
  const { dane } = kreator;
  return {
    kreator,
    dane,
    podatnik: dane.sumyPodatnik,
    malzonek: dane.sumyMalzonek,
    joint: dane.rozliczenieZMalzonkiem(),
  };
}
