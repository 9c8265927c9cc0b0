import { Config } from '#settings/Config';
import { Markup } from '#ui/Markup';

/** Tells whether the taxpayer chooses freely who gets 1.5% of the tax. */
export function ZelvoDowolneOPP() {
  return <Markup className="ZelvoDowolneOPP dowolneOPP" html={Config.OPP_CONFIG?.program_wybor_text} />;
}
