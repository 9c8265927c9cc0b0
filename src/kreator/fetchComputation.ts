import { late } from '#lib/late';

/** What has a return computed comes with the wizard: whoever loses his connection later is told so by it. */
export const fetchComputation = late(() => import('./ZelvoGenerateAction'));
