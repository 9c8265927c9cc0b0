import { late } from '#lib/late';

/** What the answer of the tax office needs. It comes before a return is sent: afterwards the line may be dead, or the site replaced. */
export const fetchAnswering = late(() =>
  Promise.all([import('./FormEdeklUpdateUPOAction'), import('./FormEdeklShowSendUPOAction')]),
);
