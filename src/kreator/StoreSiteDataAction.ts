import { BaseAction } from '#actions/BaseAction';
import type { StoreSiteDataActionVO } from '#actions/vo/StoreSiteDataActionVO';
import { LocalDataService } from '#data/LocalDataService';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { MessageStyle } from '#ui/MessageStyle';

const WARNING =
  'Dane Twoich deklaracji nie będą przechowywane na tym urządzeniu po wyłączeniu aplikacji.<br/><br/>Pamiętaj! Do ponownego pobrania danych musisz posiadać aktywne konto na Dysku Zelvo oraz dostęp do internetu. Możesz również zapisać deklarację w formacie XML i dany plik wczytać później w Programie Zelvo desktop.';

/** Moves the returns off the device, or back onto it, after the setting has changed. */
export class StoreSiteDataAction extends BaseAction<StoreSiteDataActionVO> {
  override execute(): void {
    if (this.action.value) Dialogs.alert(WARNING, { ok: T.rozumiem, html: true, style: MessageStyle.STYLE_WARNING });
    LocalDataService.initMemoryStorage();
    this.applyResult();
  }
}
