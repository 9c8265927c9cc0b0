import { unset } from '../unset';

/** Where the entry comes from and how its page shows it. */
export const entryMembers = () => ({
  twojEpit: false, // imported with the prepared return
  daneOCR: null as any, // what was read from a picture of the form
  num: 1, // number among the person's entries of the kind
  _temporary: false, // added, but its page was not confirmed yet
  warningFields: null as Record<string, string> | null, // members that were read uncertainly, with a notice
  errorFields: null as Record<string, string> | null, // members that could not be read
  staryPit: unset.flag, // older layout of the year's form
  view: '1', // 1 form, 2 wizard
  udzialy: 0, // share in the partnership, in per cent
  nip: '', // of the payer or partnership
  regon: '',
  miejsce: unset.text, // where the business is run
  _whichCompany: 0, // 1 in Poland, 2 abroad
  prowadziKsiege: unset.flag, // keeps a ledger for special agricultural production; unset as the return says
  _showPitDS: unset.flag, // the same, as the page has it
});
