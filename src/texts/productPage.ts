import { deployment } from '#settings/deployment';

/** The address of a page on the product's web site. */
export function productPage(path: string): string {
  return `${deployment.sites.zelvo}/${path}`;
}
