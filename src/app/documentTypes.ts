import { ports as dataPorts } from '#data/ports';
import { FieldTypes } from '#fields/FieldTypes';
import { FormFieldDef } from '#fields/FormFieldDef';
import { ModelsCSVHelper } from '#fields/ModelsCSVHelper';
import { BriskoDataTypes } from '#model/BriskoDataTypes';
import { pitRecordTypes } from '#model/recordTypes';
import { ZelvoModel } from '#settings/ZelvoModel';
import { RecordTree } from '#util/RecordTree';

/** Makes known what documents hold: their records and the names of their fields. Lists do without it. */
export function registerDocumentTypes(): void {
  BriskoDataTypes.init();
  Object.assign(RecordTree.DATA_TYPES, pitRecordTypes, { 'com.kavel.data.FormFieldDef': FormFieldDef });
  dataPorts.fieldLabel = FieldTypes.fieldLabelByField;
  ZelvoModel.records.fieldTypes = (rows: any[]) => ModelsCSVHelper.createModels(rows);
}
