import type { OPPDef } from '#data/OPPDef';
import { Icons } from '#settings/Icons';
import { Icon } from '#ui/Icon';
import { Image } from '#ui/Image';
import { Markup } from '#ui/Markup';
import { describe, logoOf, roomForText } from './description';

/** An organisation to choose, with a word on what it does; the row around it is pressed. */
export function KreatorOPPListItem({ opp, logoSize }: { opp: OPPDef; logoSize?: number }) {
  const logo = logoOf(opp);
  return (
    <div className="kreatorOPPItem-list">
      <h2>
        {opp.nazwa} {opp.id}
      </h2>
      <div className="flex">
        {logo && <Image src={logo} size={logoSize} />}
        <Markup className="text desc" html={describe(opp, roomForText() - 150)} />
        <div className="choose">
          Wybierz <Icon icon={Icons.CHEVRON_RIGHT} modifier="white" size={12} />
        </div>
      </div>
    </div>
  );
}
