import { DataService } from '#data/DataService';
import { ZelvoCollections } from '#data/ZelvoCollections';
import { GTMEvents } from '#log/GTMEvents';
import { StatEvents } from '#log/StatEvents';
import { Stats } from '#log/Stats';
import type { DBForm } from '#model/DBForm';
import { DaneKreatora } from '#pit/DaneKreatora';
import { now } from '#util/clock';
import { MathUtil } from '#util/MathUtil';
import { DELIVERED } from './gatewayMessages';

const MAY = 4;
const MAX_DONATION = 12_000;

/** What a donation to a partner counts for. */
const WORTH = 6574;

/** Counts a return that was sent, once, by what becomes of its donation. */
export function sendZelvoStatistics(form: DBForm, actionName?: unknown): void {
  const dane = form.extraData;
  if (!(dane instanceof DaneKreatora) || dane.ecommerceTracked) return;
  const donation = dane.suma_opp();
  const isSent = form.temp_edeklaracjaStatus === DELIVERED && !form.edeklaracjeHistory?.at(-1)?.test;
  const isCurrent = dane.Rok === DataService.currentYear && (Number(dane.CelZlozenia) === 1 || now().getMonth() === MAY);
  if (!isSent || !isCurrent || donation >= MAX_DONATION) return;
  const isDonated = Boolean(dane.opp) && donation > 0;
  const isPartner = isDonated && ZelvoCollections.instance.defOPP.getItemById(dane.opp)?.udzial;
  const { CONVERSION_DOBRY_1_PROC, CONVERSION_ZERO_1_PROC, CONVERSION_ZLY_1_PROC } = StatEvents;
  Stats.trackEvent(isPartner ? CONVERSION_DOBRY_1_PROC : isDonated ? CONVERSION_ZLY_1_PROC : CONVERSION_ZERO_1_PROC, {
    [GTMEvents.VALUE]: isPartner ? MathUtil.round(WORTH * donation) : 0,
    [GTMEvents.ACTION_NAME]: actionName,
  });
  dane.ecommerceTracked = true;
}
