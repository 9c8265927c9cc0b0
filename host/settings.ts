/** What the host page needs of an installation before the application is there. */
export const settings = {
  sites: { zelvo: location.origin, forms: location.origin },
  /** Partner codes that links to the product's sites carry, by edition. */
  partners: { zelvo: 'zelvo', forms: 'brisko', inbox: 'eskrzynka', invoice: 'faktury' },
  /** The company behind the application, as the stores name it. */
  author: 'Kavel sp. z o.o.',
};
