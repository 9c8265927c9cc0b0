import type { DaneKreatora } from '#pit/DaneKreatora';
import type { SumyPrzychody } from '#pit/SumyPrzychody';
import type { Zelvo2022KreatorController } from '../Zelvo2022KreatorController';

/** What the presence and the texts of a step depend on. */
export interface StepContext {
  kreator: Zelvo2022KreatorController;
  dane: DaneKreatora;
  /** The sums of each person. */
  podatnik: SumyPrzychody;
  malzonek: SumyPrzychody;
  /** The spouses settle together. */
  joint: boolean;
}

/** A value, or how to find it; in a row for the entries of a list also from the entry and its number, counted from 1. */
type Value<T> = T | ((context: StepContext, item: any, number: number) => T);

/** One step of the wizard, or one for each entry of a list. */
export interface StepRow {
  url: Value<string>;
  label: Value<string>;
  menuLabel?: Value<string>;
  /** The class name of the page. */
  page: Value<string>;
  /** The page's properties. */
  props?: Value<Record<string, any>>;
  /** The name of the help text. */
  help?: string;
  modal?: Value<boolean>;
  precalculate?: boolean;
  generate?: boolean;
  edek?: boolean;
  wrap?: Value<boolean>;
  /** Without it the step is always there. */
  when?: (context: StepContext) => unknown;
  each?: (context: StepContext) => readonly any[];
}
