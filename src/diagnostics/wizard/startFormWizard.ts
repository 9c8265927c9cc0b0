import { DataService } from '#data/DataService';
import { LoadCollectionOperation } from '#data/LoadCollectionOperation';
import { ports as dataPorts } from '#data/ports';
import { openSubform } from '#editor/openSubform';
import { ZelvoControllerState } from '#kreator/ZelvoControllerState';
import { FaultVO } from '#lib/FaultVO';
import { BriskoCollections } from '#model/BriskoCollections';
import { DBForm } from '#model/DBForm';
import type { DBFormDef } from '#model/DBFormDef';
import { LoadFormDefinitionOperation, readDocument } from '#model/LoadFormDefinitionOperation';
import { AppRouter } from '#routing/AppRouter';
import { FormWizardController } from './FormWizardController';

/** Tries a wizard out that has not been packed yet: its file over the fields of a definition. */
export async function startWizardOfFile(file: File, formId: string): Promise<void> {
  // Such files are written by hand.
  const text = (await file.text()).replace(/&(?!#?\w+;)/g, '&amp;');
  const steps = readDocument(text, 'Tego pliku kreatora nie można odczytać.');
  await findDefinition(formId);
  const form = new DBForm();
  form.profile_id = DataService.getCurrentProfileID();
  form.forms = [Object.assign(form.createSubform(formId), { _initDefaultValues: true })];
  const manager = await openSubform(form, 0, true, steps);
  ZelvoControllerState.kreator?.dispose();
  ZelvoControllerState.kreator = new FormWizardController(manager);
  ZelvoControllerState.kreator.start();
}

/** Opens a new form in steps, as its own wizard has them. */
export async function startWizardOfDefinition(formId: string): Promise<void> {
  const formDef = (await findDefinition(formId)).clone();
  await new LoadFormDefinitionOperation(formDef).asyncExecute();
  if (!formDef.wizardData) throw new FaultVO(FaultVO.STATUS_NOT_FOUND, `Formularz ${formId} nie ma kreatora`);
  AppRouter.routerPush(`editor?formId=${encodeURIComponent(formId)}&viewType=2`);
}

async function findDefinition(formId: string): Promise<DBFormDef> {
  await dataPorts.documentTypes();
  const { defDruki } = BriskoCollections.instance;
  await new LoadCollectionOperation(defDruki).asyncExecute();
  const formDef = defDruki.getItemById(formId);
  if (!formDef) throw new FaultVO(FaultVO.STATUS_NOT_FOUND, `Nie znaleziono definicji formularza o podanym id: ${formId}`);
  return formDef;
}
