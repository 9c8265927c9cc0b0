/** What the wizard asks of the features beside it. The application fills these in at start. */
export const ports = {
  /** The assistant on this computer can sign and send declarations. */
  isAssistantAvailable: (): boolean => false,
};
