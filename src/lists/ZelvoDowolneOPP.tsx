import { DataService } from '#data/DataService';
import { organisationShareText } from '#pit/organisationShare';
import { Config } from '#settings/Config';
import { Markup } from '#ui/Markup';
import { format } from '#util/format';

/** Tells whether the taxpayer chooses freely who gets a share of the tax: as much as returns of the year that is open give. */
export function ZelvoDowolneOPP() {
  const text = Config.OPP_CONFIG?.program_wybor_text ?? '';
  const html = format(text, organisationShareText(DataService.currentYear));
  return <Markup className="ZelvoDowolneOPP dowolneOPP" html={html} />;
}
