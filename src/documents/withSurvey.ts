import { deployment } from '#settings/deployment';
import type { WidgetManager } from './WidgetManager';

/** Reaches the outside survey where an installation has one; nobody misses one that does not come. */
export async function withSurvey(use: (survey: typeof WidgetManager) => unknown): Promise<void> {
  if (!deployment.survey.script) return;
  const module = await import('./WidgetManager').catch(() => null);
  if (module) await use(module.WidgetManager);
}
