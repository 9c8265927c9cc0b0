import { DictionaryCollection } from './DictionaryCollection';
import { LoadCollectionOperation } from './LoadCollectionOperation';
import { OPPDef } from './OPPDef';
import { SimpleCollection } from './SimpleCollection';

const TITLE = 'Lista OPP';

/** The public-benefit organisations that the application offers. */
export class ZelvoCollections {
  private static _instance?: ZelvoCollections;
  private _defOPP?: SimpleCollection<OPPDef>;

  static get instance(): ZelvoCollections {
    return (ZelvoCollections._instance ??= new ZelvoCollections());
  }

  /** The list, handed out before its entries are there. */
  get defOPP(): SimpleCollection<OPPDef> {
    if (!this._defOPP) {
      console.log('ZelvoCollections.defOPP');
      this._defOPP = new DictionaryCollection<OPPDef>('def_o', TITLE, TITLE, prepare);
      this._defOPP.generator = OPPDef;
      new LoadCollectionOperation(this._defOPP).execute();
    }
    return this._defOPP;
  }

  /** Offers a commune's organisations instead. */
  initCustomOPPProvider(records: readonly object[]): void {
    console.log('ZelvoCollections.initCustomOPPProvider');
    const collection = new SimpleCollection<OPPDef>([], TITLE);
    collection.generator = OPPDef;
    collection.deserializeFromServer(records, null, false);
    prepare(collection);
    collection.initSearchField();
    this._defOPP = collection;
  }
}

function prepare(collection: SimpleCollection<OPPDef>): void {
  collection.createIndex('id', true);
  collection.setProperty('payed', true);
}
