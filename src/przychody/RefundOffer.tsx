import type { ContentContext } from '#kreator/content/ContentContext';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { features } from '#settings/features';
import { Icons } from '#settings/Icons';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';
import { PopupManager } from '#ui/PopupManager';
import { KrajeTravelo } from './KrajeTravelo';

/** Leads to the partner who claims back the tax that was paid in the country of the income. */
export function RefundOffer({ page: { dane, data } }: { page: ContentContext<DanePrzychody> }) {
  if (!features.refundPartner.name) return null;
  const open = () => {
    const page = <KrajeTravelo key="travelo" data={dane.podatnikDane} countryCode={data.pitzg_panstwo_kod!} />;
    PopupManager.instance?.addPopup(page, 'travelo');
  };
  return (
    <Button className="refund-offer" modifier="outline" onClick={open}>
      <Icon icon={Icons.DOLAR} size={20} />
      Sprawdź swój zwrot podatku z zagranicy
    </Button>
  );
}
