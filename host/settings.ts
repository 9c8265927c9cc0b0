const here = location.origin;

/** The site of each edition, and the partner code that links to it carry. An installation sets its own. */
export const settings = {
  zelvo: { site: here, partner: 'zelvo' },
  forms: { site: here, partner: 'brisko' },
  inbox: { site: here, partner: 'eskrzynka' },
  invoice: { site: here, partner: 'faktury' },
};
