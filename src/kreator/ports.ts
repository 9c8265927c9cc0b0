import type { ReactNode } from 'react';

/** What the wizard asks of the features beside it. The application fills these in at start. */
export const ports = {
  /** The assistant on this computer can sign and send declarations. */
  isAssistantAvailable: (): boolean => false,
  /** The button of the drive in the toolbar. */
  driveButton: (): ReactNode => null,
};
