import type { DBPersonCompany } from '#data/DBPersonCompany';
import { loadCollections } from '#data/loadCollections';
import { ports } from '#data/ports';
import { FieldTypes } from '#fields/FieldTypes';
import { LoadModelsCSVOperation } from '#fields/LoadModelsCSVOperation';
import { Operation } from '#lib/Operation';

export interface CompanyInfo {
  prop: string;
  label: string;
  /** The value as people read it. */
  value: string;
}

/** Describes a company or person by the fields that are filled in. */
export class LoadPersonCompanyInfoOperation extends Operation<CompanyInfo[]> {
  constructor(private readonly _company: DBPersonCompany) {
    super();
  }

  override async execute(): Promise<void> {
    await ports.documentTypes();
    // Without the labels there is nothing to tell; without a dictionary the value itself is shown.
    await Promise.allSettled([new LoadModelsCSVOperation().asyncExecute()]);
    const fields = this._company
      .getFullInfo()
      .map((info) => ({ ...info, choices: FieldTypes.getDataProviderByField(info.prop) }));
    await loadCollections(fields.map(({ choices }) => choices));
    const info = fields.map(({ choices, label, prop }) => ({
      prop,
      label,
      value: this._company.getValueInfo(prop, null, choices?.length ? choices : null),
    }));
    this.applyResult(info.sort((a, b) => a.label.localeCompare(b.label, 'pl')));
  }
}
