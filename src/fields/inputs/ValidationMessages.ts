import { features } from '#settings/features';

/** What checks of values say. Those of comparisons go on from the name of what is compared. */
export const ValidationMessages = {
  REQUIRED: 'Wypełnienie pola jest wymagane',
  POSITIVE_NUMBER: 'Pole musi zawierać wartość dodatnią',
  POSITIVE_NUMBER_WITH_ZERO: 'Pole musi zawierać wartość dodatnią lub zero',
  EMAIL: 'Podaj poprawny adres e-mail',
  NIP: 'Podaj poprawny NIP',
  PHONE: 'Podaj poprawny numer telefonu',
  DATE: 'Podaj poprawny format daty',
  GREATER_THAN: 'musi być większa niż',
  GREATER_THAN_OR_EQUAL: 'nie może być mniejsza niż',
  EQUAL: 'musi być taka sama jak',
  LESS_THAN_OR_EQUAL: 'nie może być większa niż',
  LESS_THAN: 'musi być mniejsza niż',
  EARLIER_THAN: 'nie może być wcześniejsza niż',
  US: 'Podaj poprawny Urząd skarbowy',
  BLACKLIST_UPO_EMAIL: 'Podany adres e-mail nie jest dozwolony. Należy podać adres e-mail, na który chcesz otrzymać UPO.',
  DEBUG_UPO_EMAIL: `W debug są dozwolone tylko adresy e-mail z domeny ${features.mailDomains.staff[0]}`,
} as const;
