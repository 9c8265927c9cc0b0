import { BaseAction } from '#actions/BaseAction';
import { Utils } from '#actions/Utils';
import type { ShowConversionDialogActionVO } from '#actions/vo/ShowConversionDialogActionVO';
import { StatEvents } from '#log/StatEvents';
import { Stats } from '#log/Stats';
import type { DBForm } from '#model/DBForm';
import { Config } from '#settings/Config';
import { features } from '#settings/features';
import { SettingsModel } from '#settings/SettingsModel';
import { PopupManager } from '#ui/PopupManager';
import { parseBoolean } from '#util/conversions';
import { conversionsFor } from './conversionViews';
import { KreatorZakonczenieBanner } from './KreatorZakonczenieBanner';

/** Makes a business an offer when it has printed or saved a free form: one for each form and run. */
export class ShowConversionDialogAction extends BaseAction<ShowConversionDialogActionVO> {
  static readonly usedFormIds = new Set<string>();

  override execute(): void {
    const { form } = this.action;
    if (isWanted(form)) {
      ShowConversionDialogAction.usedFormIds.add(form.id);
      show(form);
    }
    this.applyResult();
  }
}

function isWanted({ id, meta_header }: DBForm): boolean {
  return (
    !Config.isMobile() &&
    !parseBoolean(SettingsModel.getProperty(SettingsModel.DONT_SHOW_CONVERSION_WINDOW)) &&
    Boolean(meta_header.users?.some(({ NIP }) => NIP)) &&
    !ShowConversionDialogAction.usedFormIds.has(id)
  );
}

function show(form: DBForm): void {
  const views = conversionsFor(form);
  const { background, description, redirectURL } = views[Math.floor(Math.random() * views.length)];
  const open = () => {
    track(StatEvents.CONVERSION_REDIRECT_CLICK);
    Utils.navigateToURL(redirectURL);
  };
  const showNoMore = () => {
    track(StatEvents.CONVERSION_HIDE_PERMANENT);
    SettingsModel.setProperty(SettingsModel.DONT_SHOW_CONVERSION_WINDOW, true);
  };
  track(StatEvents.SHOW_CONVERSION_WINDOW);
  PopupManager.instance?.addOverlay(
    <KreatorZakonczenieBanner
      title="Dziękujemy, właśnie wypełniłeś bezpłatny druk programu brisko"
      content={description}
      picture={`./images/conversions/${background}.svg`}
      button="Sprawdź"
      onAccept={open}
      onRefuse={showNoMore}
    />,
  );
}

function track(event: string): void {
  Stats.trackEvent(event, { app_partner: features.campaigns.conversions });
}
