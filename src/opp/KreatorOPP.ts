import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import { organisationContent } from './organisationContent';

export class KreatorOPP extends BaseKreatorPage {
  override readonly content = organisationContent();
}
