import { BaseAction } from '#actions/BaseAction';
import type { PobierzZelvoDesktopActionVO } from '#actions/vo/PobierzZelvoDesktopActionVO';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { Utils } from '#util/Utils';

export class PobierzZelvoDesktopAction extends BaseAction<PobierzZelvoDesktopActionVO> {
  override async execute(): Promise<void> {
    const options = { title: T.information, ok: 'Tak, pobierz Zelvo', no: 'Nie teraz' };
    if (await Dialogs.confirm(this.action.message, options)) Utils.downloadDesktopVersion();
  }
}
