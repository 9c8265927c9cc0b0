import { DictionaryCollection } from '#data/DictionaryCollection';
import { LoadCollectionOperation } from '#data/LoadCollectionOperation';
import type { SimpleCollection } from '#data/SimpleCollection';
import { StringUtil } from '#util/StringUtil';
import { DBFormDef } from './DBFormDef';

/** The forms that the application offers. */
export class BriskoCollections {
  private static _instance?: BriskoCollections;
  private _defDruki?: SimpleCollection<DBFormDef>;

  static get instance(): BriskoCollections {
    return (BriskoCollections._instance ??= new BriskoCollections());
  }

  /** The forms catalogue, handed out before its entries are there. */
  get defDruki(): SimpleCollection<DBFormDef> {
    if (!this._defDruki) {
      this._defDruki = makeCatalogue();
      DBFormDef.catalogue = this._defDruki;
      new LoadCollectionOperation(this._defDruki).execute();
    }
    return this._defDruki;
  }
}

function makeCatalogue(): SimpleCollection<DBFormDef> {
  const catalogue = new DictionaryCollection<DBFormDef>('defDruki', 'Dostępne formularze', 'Znajdź formularz', prepare);
  catalogue.generator = DBFormDef;
  catalogue.searchInString = true;
  catalogue.searchField = 'searchTitle';
  return catalogue;
}

/** Works out what lists ask of each entry again and again, and puts the entries in their order. */
function prepare(catalogue: SimpleCollection<DBFormDef>): void {
  for (const formDef of catalogue.source) {
    const { title, keywords, id } = formDef;
    formDef.searchTitle = StringUtil.clearDiactricts([title, keywords, id].map((text) => text ?? '').join(' ')).toLowerCase();
    formDef.clearTitle = formDef.getClearFormDefTitle();
    formDef.isArchived = formDef.getIsArchived();
    formDef.isArchivedNotVerified = formDef.isArchived && !formDef.getIsOnlineVerified();
    formDef.inProduction = formDef.getInProduction();
    formDef.isWord = formDef.getIsWord();
    formDef.isWizardPublished = formDef.getIsWizardPublished();
  }
  catalogue.source.sort((a, b) => b.sortOrder - a.sortOrder);
  catalogue.createIndex('id', true);
}
