import { publisher } from '#settings/publisher';

/** The address of a page on the product's public web site. */
export function productPage(path: string): string {
  return `https://${publisher.productDomain}/${path}`;
}
