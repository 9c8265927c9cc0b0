import { AppContent } from './AppContent';
import { ZelvoAppMenu } from './ZelvoAppMenu';

/** The frame of the PIT edition. */
export class ZelvoAppContent extends AppContent {
  override renderAppMenu() {
    return <ZelvoAppMenu />;
  }
}
