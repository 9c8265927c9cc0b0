import { ActionCommands } from '#actions/ActionCommands';
import type { FaultVO } from '#lib/FaultVO';
import { Operation } from '#lib/Operation';
import { Config } from '#settings/Config';
import { addressValue } from '#util/addressValue';
import { AppService } from './AppService';
import { ZelvoCollections } from './ZelvoCollections';

/** Start-up step: a link that names a commune makes the application offer the commune's organisations. It never fails. */
export class LoadGminaOperation extends Operation<void> {
  override execute(): void {
    const commune = addressValue('gov');
    if (!commune) {
      this.applyResult();
      return;
    }
    AppService.loadGOV(commune).then(
      (answer) => this._configure(commune, answer),
      (fault) => this._goOnWithout(commune, fault),
    );
  }

  private _configure(commune: string, answer: any): void {
    console.log('LoadGOVOperation', 'result', answer);
    Config.GOV_CONFIG = answer?.area ?? null;
    if (Array.isArray(answer?.opp)) {
      ZelvoCollections.instance.initCustomOPPProvider(answer.opp);
      Config.OPP_LOCAL_SORT = true;
    }
    const partner = Config.PARTNER_CONFIG;
    if (partner) {
      if (!partner.id.includes(`gov${commune}`)) partner.id += `gov${commune}`;
      partner.type = 'gmina';
    }
    this.applyResult();
  }

  private _goOnWithout(commune: string, fault: FaultVO): void {
    console.warn(`Nie udało się wczytać danych GOV: ${commune}`);
    this.applyResult();
    ActionCommands.handleServiceFault(fault);
  }
}
