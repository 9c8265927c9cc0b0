import { FieldTypes } from '#fields/FieldTypes';
import type { ContentRow } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';

/** The forms up to 2018 told what a business does, and where. */
export const kindOfBusiness: ContentRow<DanePrzychody> = {
  name: 'rodzaj_dzialalnosci',
  type: FieldTypes.TEXT,
  label: 'Rodzaj działalności',
  required: true,
  to: '2018',
};

export const placeOfBusiness: ContentRow<DanePrzychody> = {
  name: 'miejsce',
  type: FieldTypes.MIEJSCOWOSC,
  label: 'Miejsce prowadzenia działalności',
  required: true,
  to: '2018',
};
