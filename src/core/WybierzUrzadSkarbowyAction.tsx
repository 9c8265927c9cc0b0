import { BaseAsyncAction } from '#actions/BaseAsyncAction';
import type { WybierzUrzadSkarbowyActionVO } from '#actions/vo/WybierzUrzadSkarbowyActionVO';
import { CommonCollections } from '#data/CommonCollections';
import { LoadCollectionOperation } from '#data/LoadCollectionOperation';
import { SimpleCollection } from '#data/SimpleCollection';
import { fetchPart } from '#lib/late';
import { PopoverOptionsVO } from '#ui/PopoverOptionsVO';
import { PopupManager } from '#ui/PopupManager';
import { PopupManagerPosition } from '#ui/PopupManagerPosition';

/** Lets the user choose when a register names several tax offices; ends with the code, an empty one when he cancels. */
export class WybierzUrzadSkarbowyAction extends BaseAsyncAction<WybierzUrzadSkarbowyActionVO> {
  override async execute(): Promise<void> {
    const { kodyUS, wybierzUS } = this.action;
    const offices = kodyUS.length > 1 && wybierzUS ? await this._findOffices(kodyUS) : [];
    if (offices.length) await this._choose(offices);
    else this.applyResult(kodyUS[0]);
  }

  private async _findOffices(codes: string[]): Promise<any[]> {
    const dictionary = CommonCollections.instance.defUrzedySkarbowe;
    try {
      if (!dictionary.loaded) await new LoadCollectionOperation(dictionary).asyncExecute();
    } catch (error) {
      console.error('WybierzUrzadSkarbowyAction', 'kody urzędów skarbowych:', codes, error);
      throw error;
    }
    return codes.map((code) => dictionary.getItemById(code)).filter(Boolean);
  }

  private async _choose(offices: any[]): Promise<void> {
    const { FieldSearchPageContent } = await fetchPart(() => import('#fields/FieldSearchPageContent'));
    const dataProvider = new SimpleCollection(offices, 'Urzędy skarbowe', 'Wybierz urząd skarbowy');
    Object.assign(dataProvider, { searchInString: true, searchLabelField: 'searchLabelField', searchRowHeight: 82 });
    dataProvider.initSearchField();
    const end = (code: string) => {
      PopupManager.instance!.removeOverlay(this.uid);
      this.applyResult(code);
    };
    PopupManager.instance!.addOverlay(
      <FieldSearchPageContent {...{ dataProvider }} onSelect={({ id }) => end(id)} onCancel={() => end('')} />,
      null,
      this.uid,
      new PopoverOptionsVO({ modal: true, posH: PopupManagerPosition.H_JUSTIFY, posV: PopupManagerPosition.V_JUSTIFY }),
    );
  }
}
