import type { PageError } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { FormErrorVO } from '#ui/FormErrorVO';
import { ObjectUtil } from '#util/ObjectUtil';
import { DEDUCTED, EXEMPT, METHODS } from '../abroad';
import { foreignPensions, type Pit11Page } from './fields';

/** How double taxation of a foreign pension is avoided. */
export const PENSION_METHODS = [...METHODS, { id: 3, label: 'Opodatkowano wyłącznie w Polsce' }];

export function hasForeignPension(data: DanePrzychody): boolean {
  return ObjectUtil.summary(data, 'przychEmeryturyZagr', 'zalEmeryturyZagr', 'pitzg_podatek_inne') !== 0;
}

/** Finds what is wrong with a foreign pension, and opens its group then. */
export function checkForeignPension({ closed, data }: Pit11Page): PageError<DanePrzychody>[] {
  if (!hasForeignPension(data)) return [];
  const { pitzg_panstwo_kod: country, pitzg_podwojne_opodatkowanie: method } = data;
  // The fields of an open group tell themselves that they are empty.
  const isIncomplete = closed.get(foreignPensions.title) && !country !== !Number(method);
  if (!isIncomplete && country !== 'PL') return [];
  closed.set(foreignPensions.title, false);
  const message = isIncomplete
    ? 'Prosimy podać kraj i sposób opodatkowania dla emerytury zagranicznej'
    : 'Podaj kraj inny niż Polska';
  return [new FormErrorVO(message, 'pitzg_panstwo_kod')];
}

/** Carries the pension to the method chosen. Without a pension there is no method, and no reason for a PIT-36. */
export function settleForeignPension(data: DanePrzychody): void {
  if (!hasForeignPension(data)) Object.assign(data, { pitzg_panstwo_kod: '', pitzg_podwojne_opodatkowanie: 0 });
  const method = Number(data.pitzg_podwojne_opodatkowanie);
  const hasActivation = ObjectUtil.summary(data, 'przychUmAktywiz', 'kosztUmAktywiz', 'zalUmAktywiz') !== 0;
  Object.assign(data, {
    pitzg_dochod_8_inne: method === EXEMPT ? data.przychEmeryturyZagr : 0,
    pitzg_dochod_9_inne: method === DEDUCTED ? data.przychEmeryturyZagr : 0,
    pitzg_podatek_inne: method === DEDUCTED ? data.pitzg_podatek_inne : 0,
    pit36: method === EXEMPT || method === DEDUCTED || hasActivation,
  });
}
