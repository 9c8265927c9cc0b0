import { HTTPException } from 'hono/http-exception';
import { DBPersonCompany } from '#data/DBPersonCompany';
import { MetaHeader } from '#data/MetaHeader';
import { SimpleCollection } from '#data/SimpleCollection';
import { XMLUtil } from '#data/XMLUtil';
import { pitRecordTypes } from '#model/recordTypes';
import { DaneKreatora } from '#pit/DaneKreatora';
import { findWrong } from '#pit/findWrong';
import { TAX_YEARS } from '#settings/taxYears';
import { computeReturn } from '../tax/computeReturn';
import { Refusal } from '../tax/Refusal';

XMLUtil.init(SimpleCollection);
Object.assign(XMLUtil.DATA_TYPES, pitRecordTypes, {
  'mx.collections.ArrayCollection': SimpleCollection,
  'com.kavel.data.DBPersonCompany': DBPersonCompany,
  'com.kavel.data.MetaHeader': MetaHeader,
});

export const refuse = (message: string) => new HTTPException(400, { message });

/** Reads the return that the wizard sends; what is no return of a known year is refused. */
export function readReturn(text: string): DaneKreatora {
  let dane: unknown;
  XMLUtil.deserializeXML(
    text,
    ({ extraData }) => {
      dane = extraData && XMLUtil.normalizeResult(extraData);
    },
    ({ message }) => {
      throw refuse(`Zeznanie nie jest poprawnym XML: ${message}`);
    },
  );
  return checkReturn(dane);
}

/** The return that was read, if it is one of a known year with everything in its place. */
export function checkReturn(dane: unknown): DaneKreatora {
  if (!(dane instanceof DaneKreatora)) throw refuse('XML nie zawiera zeznania');
  const wrong = findWrong(dane, new DaneKreatora());
  if (wrong) throw refuse(`Zeznanie ma niepoprawne pole ${wrong}`);
  if (!TAX_YEARS.some((year) => year === dane.Rok))
    throw refuse(`Nie liczymy zeznań za rok ${dane.Rok}, tylko za lata od ${TAX_YEARS[0]} do ${TAX_YEARS.at(-1)}`);
  return dane;
}

/** Computes a return, unless the law or its amounts do not allow it. */
export function compute(dane: DaneKreatora): void {
  try {
    computeReturn(dane);
  } catch (error) {
    throw error instanceof Refusal ? refuse(error.message) : error;
  }
}
