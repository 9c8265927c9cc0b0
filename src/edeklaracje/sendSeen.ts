import type { KreatorController } from '#kreator/KreatorController';
import type { FaultVO } from '#lib/FaultVO';
import type { EdeklaracjeSettings } from '#model/EdeklaracjeSettings';
import { EdeklaracjeService } from './EdeklaracjeService';

/** Sends a declaration whose user knows what the office has. A return that follows the news goes once he has seen its summary. */
export async function sendSeen(settings: EdeklaracjeSettings, kreator?: KreatorController | null): Promise<FaultVO | null> {
  const fault = await EdeklaracjeService.exchange(settings);
  const tell = fault?.data;
  if (typeof tell !== 'function' || !(await tell())) return fault;
  if (!kreator) return sendSeen(settings);
  kreator.goToStepUrl('podsumowanie');
  return fault;
}
