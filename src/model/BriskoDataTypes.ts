import { headerTypes } from '#data/headerTypes';
import { type RecordClass, RecordTree } from '#util/RecordTree';
import { DBForm } from './DBForm';
import { DBFormData } from './DBFormData';
import { DBFormDef } from './DBFormDef';
import { DBFormPage } from './DBFormPage';
import { DBFormSettings } from './DBFormSettings';
import { DictionaryTypeVO } from './DictionaryTypeVO';
import { DictionaryVO } from './DictionaryVO';
import { EdeklaracjeHistoryRecord } from './EdeklaracjeHistoryRecord';
import { EdeklaracjeSettings } from './EdeklaracjeSettings';
import { FormFields } from './FormFields';
import { ImportData } from './ImportData';
import {
  AdvanceListItem,
  AdvanceSummaryVO,
  InvoiceListItem,
  InvoiceMetaCorrection,
  InvoiceMetaData,
  InvoicePaymentVO,
  InvoiceSummaryVO,
} from './invoiceRecords';

/** The records of forms by the names under which they are written; some were written under another name before. */
const dataTypes: Record<string, RecordClass> = {
  ...headerTypes,
  'com.kavel.drive.model.vo.DictionaryTypeVO': DictionaryTypeVO,
  'com.kavel.drive.model.vo.DictionaryVO': DictionaryVO,
  'com.kavel.importer.ImportData': ImportData,
  'com.kavel.edeklaracje.EdeklaracjeSettings': EdeklaracjeSettings,
  'com.kavel.edeklaracje.EdeklaracjeHistoryRecord': EdeklaracjeHistoryRecord,
  'com.kavel.data.EdeklaracjaHistoryRecord': EdeklaracjeHistoryRecord,
  'com.kavel.data.FormFields': FormFields,
  'com.kavel.data.DBFormDef': DBFormDef,
  'com.kavel.data.DBForm': DBForm,
  'com.kavel.data.DBFormData': DBFormData,
  'com.kavel.data.DBFormPage': DBFormPage,
  'com.kavel.data.DBFormSettings': DBFormSettings,
  'com.kavel.wizards.invoice.core.InvoiceListItem': InvoiceListItem,
  'com.kavel.wizards.invoice.core.InvoiceSummaryVO': InvoiceSummaryVO,
  'com.kavel.wizards.invoice.core.InvoiceMetaData': InvoiceMetaData,
  'com.kavel.wizards.invoice.AdvanceListItem': AdvanceListItem,
  'com.kavel.wizards.invoice.AdvanceSummaryVO': AdvanceSummaryVO,
  'com.kavel.wizards.invoice.core.InvoiceMetaCorrection': InvoiceMetaCorrection,
  'com.kavel.wizards.invoice.InvoiceMetaData': InvoiceMetaData,
  'com.kavel.wizards.invoice.core.InvoicePaymentVO': InvoicePaymentVO,
};

/** Makes the records of forms known to whoever reads XML or JSON. */
export class BriskoDataTypes {
  static init(): void {
    Object.assign(RecordTree.DATA_TYPES, dataTypes);
  }
}
