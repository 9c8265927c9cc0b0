import type { ContentContext } from '#kreator/content/ContentContext';
import { ZelvoController } from '#kreator/ZelvoController';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { Icons } from '#settings/Icons';
import { offers } from '#settings/offers';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';

/** Leads to the partner who claims back the tax that was paid in the country of the income. */
export function RefundOffer({ page: { dane, data } }: { page: ContentContext<DanePrzychody> }) {
  if (!offers.refundPartner.name) return null;
  return (
    <Button
      className="refund-offer"
      modifier="outline"
      onClick={() => ZelvoController.travelo(data.pitzg_panstwo_kod!, dane.podatnikDane)}
    >
      <Icon icon={Icons.DOLAR} size={20} />
      Sprawdź swój zwrot podatku z zagranicy
    </Button>
  );
}
