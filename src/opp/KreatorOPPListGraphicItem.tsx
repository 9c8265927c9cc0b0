import type { OPPDef } from '#data/OPPDef';
import { Config } from '#settings/Config';
import { Image } from '#ui/Image';
import { Markup } from '#ui/Markup';
import { describe } from './description';

const DESCRIPTION = 200;

/** An organisation to choose by its banner. */
export function KreatorOPPListGraphicItem({ opp }: { opp: OPPDef }) {
  const hasRoom = Config.isTablet();
  return (
    <div className="kreatorOPPItem-graphic">
      {opp.banner && <Image src={opp.banner} alt={opp.nazwa} width={hasRoom ? 750 : undefined} />}
      {(hasRoom || !opp.banner) && (
        <div className="text">
          <b>{opp.nazwa}</b>
          <div>
            <b>KRS</b>&nbsp;{opp.id}
          </div>
          <Markup className="desc" html={describe(opp, DESCRIPTION)} />
        </div>
      )}
    </div>
  );
}
