/*
 * Takes the field models from the application model, else from the global rows of the page, else
 * from the service, whose text is parsed and stored.
 */
import { AppService } from '#data/AppService';
import { Operation } from '#lib/Operation';
import { ZelvoModel } from '#settings/ZelvoModel';
import { type FieldModelRow, ModelsCSVHelper } from './ModelsCSVHelper';

/** Loads the field models, from which fields without a label of their own take theirs. They are read once for a run. */
export class LoadModelsCSVOperation extends Operation {
  override execute(): void {
    const model = ZelvoModel.instance!;
    const { modelsCSV: rowsOfPage } = globalThis as { modelsCSV?: FieldModelRow[] };
    if (model.modelsCSV) {
      this.applyResult(model.modelsCSV);
    } else if (rowsOfPage) {
      model.initModelsCSV(rowsOfPage);
      this.applyResult(undefined);
    } else {
      // A handler given as the second argument does not see what the first one throws, so
      // `_handleResult` has to catch parse errors itself.
      AppService.typesModels().then(
        (text) => this._handleResult(text),
        (fault) => this._handleFault(fault),
      );
    }
  }

  private _handleResult(text: string): void {
    let rows: FieldModelRow[];
    try {
      rows = ModelsCSVHelper.parseModelsCSV(text);
    } catch (error) {
      this._handleFault(error);
      return;
    }
    // Comes after the parsing, so a damaged file leaves the model as it was and a later run reads
    // again.
    ZelvoModel.instance!.initModelsCSV(rows);
    this.applyResult(rows);
  }

  private _handleFault(fault: unknown): void {
    console.warn(this.name, '_handleFault', fault);
    this.applyFault(fault);
  }
}
