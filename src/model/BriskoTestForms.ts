import { DBFormDef } from './DBFormDef';
import { excludedForms } from './excludedForms';

/** The most forms that one run of tests goes through. */
const MOST = 5000;

interface Wanted {
  onlineVerified?: boolean;
  withWizard?: boolean;
}

/** The forms that automatic tests go through, and stand-ins for those that the catalogue does not know. */
export class BriskoTestForms {
  /** The forms to test as JSON text, for whoever drives the tests. */
  static logDrukList4Autotest(defs: readonly DBFormDef[], { onlineVerified, withWizard }: Wanted = {}): string {
    const list = defs.filter(
      (def) =>
        !excludedForms.includes(def.symbol) &&
        !excludedForms.includes(def.temp_symbolSimple) &&
        (!onlineVerified || def.is_online_verified === '1') &&
        (!withWizard || def.wizard_published === '1'),
    );
    return JSON.stringify(list.slice(0, MOST).map(({ id, rank, symbol, title }) => ({ id, symbol, title, rank })));
  }

  /** An entry with which the editor opens a definition that is not in the catalogue. */
  static getArtificialDBFormDef(id: string, symbol = 'ARTIFICIAL_FORM', title = 'Artificial form'): DBFormDef {
    return Object.assign(new DBFormDef(id), {
      symbol,
      title,
      clearTitle: title,
      searchTitle: title,
      db_version: '',
      // First in the catalogue.
      rank: 10_000_000,
      date_from: '2019-01-01',
      is_online_verified: '1',
      max_attachments: '1',
    });
  }
}
