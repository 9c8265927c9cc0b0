import { AppService } from '#data/AppService';
import { BriskoStats } from '#log/BriskoStats';
import { StatEvents } from '#log/StatEvents';
import type { DBFormDef } from '#model/DBFormDef';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { MessageStyle } from '#ui/MessageStyle';
import { PopupManager } from '#ui/PopupManager';
import { InfoAboutFormPopup } from './InfoAboutFormPopup';

/** Tells what a form is for and what it can do; its description is fetched once. */
export async function showFormInfo(formDef: DBFormDef): Promise<void> {
  if (!formDef.body || formDef.act_body === undefined || formDef.act_body === '') {
    try {
      const { formBody, formLegalInfo, percentRate } = await AppService.getFormDesc(formDef.id);
      Object.assign(formDef, { body: formBody, act_body: formLegalInfo, percentRate });
    } catch (fault) {
      console.error('InfoAboutFormPopup - pobieranie opisu formularza zwróciło status:', fault);
      const message = 'Wystąpił błąd przy pobieraniu informacji o formularzu.';
      Dialogs.alert(message, { title: T.error, style: MessageStyle.STYLE_ERROR });
      return;
    }
  }
  BriskoStats.trackFormDefEvent(StatEvents.POPUP_FORM_INFO_OPEN, formDef);
  PopupManager.instance?.addOverlay(<InfoAboutFormPopup formDef={formDef} />, null, 'InfoAboutFormPopup');
}
