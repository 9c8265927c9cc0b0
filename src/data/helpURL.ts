import { Utils } from '#actions/Utils';
import { URLUtil } from '#net/URLUtil';
import { Config } from '#settings/Config';
import { DataService } from './DataService';

/** The link of a template. An article of the product's site tells the law of the tax year that its reader works on. */
export function helpURL(template: string): string {
  const year = DataService.currentYear;
  const isOwn = Utils.getDefaultURL(template).startsWith(`${Config.PUBLIC_URL}/`);
  if (year === Config.AKTUALNY_ROK || !isOwn) return Utils.getLinkURL(template);
  const [address, fragment] = template.split('#');
  const ofYear = URLUtil.getURLWithParams(address, `rok=${year}`);
  return Utils.getLinkURL(fragment === undefined ? ofYear : `${ofYear}#${fragment}`);
}
