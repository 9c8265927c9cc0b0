import { AppContent } from '#core/AppContent';
import { BriskoAppMenu } from './BriskoAppMenu';

/** The frame of the forms edition. */
export class BriskoAppContent extends AppContent {
  override renderAppMenu() {
    return <BriskoAppMenu />;
  }
}
