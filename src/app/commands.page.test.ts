import { expect, test } from 'vitest';
import { ActionsTypes } from '#actions/ActionsTypes';
import { ActionVO } from '#actions/ActionVO';
import { AppController } from '#actions/AppController';
import { briskoEdition } from '#brisko/briskoEdition';
import { SimpleCollection } from '#data/SimpleCollection';
import { RecordTree } from '#util/RecordTree';
import { connectFeatures } from './connectFeatures';
import { zelvoEdition } from './zelvoEdition';

const { APP_ADD_MENU, APP_DANE_TYMCZASOWE, APP_EFAKTURY, APP_HELP, APP_HELP_OPROGRAMIE, APP_LOGS, APP_MOJ_DYSK_KOSZ } =
  ActionsTypes;
const { APP_NARZEDZIA, APP_SERVICE, APP_UITEST, APP_USTAWIENIA, FORM_DOWNLOAD, FORM_EDEKL_CLEAR, FORM_EDEKL_RESEND } =
  ActionsTypes;
const { FORM_EDEKL_TEST, FORM_SEND_MAIL, GENERATE_ZUS_DRA, ITEM_DUPLICATE, ITEM_MODIFY, PROFILE_ADD_ITEM, SEPARATOR } =
  ActionsTypes;

const TYPES = Object.values(ActionsTypes).filter((value) => typeof value === 'string');

/** Nobody sends these. */
const NO_COMMANDS: string[] = [
  ...[SEPARATOR, APP_ADD_MENU, APP_HELP, APP_NARZEDZIA, APP_SERVICE, FORM_DOWNLOAD, FORM_SEND_MAIL, GENERATE_ZUS_DRA],
  // They open a route.
  ...[APP_DANE_TYMCZASOWE, APP_EFAKTURY, APP_HELP_OPROGRAMIE, APP_LOGS, APP_MOJ_DYSK_KOSZ, APP_UITEST, APP_USTAWIENIA],
  // The editor does them itself.
  ...TYPES.filter((type) => /^appEditor(Design|View|Zoom)|^appShowFormInfo|^form\w+Attachment$/.test(type)),
  // Reserved names
  ...['appAuthorizationFailed', 'appBriskoOnline', 'appMojeFormularze', 'appZelvoKalkulatory', 'edekxml_mail', 'formCorrect'],
  ...['formDuplicate', 'formEdeklUPO', 'formEdeklUPOFull', 'formRemove', 'formRename', 'formUse'],
  // Rights
  ...[ActionsTypes.ITEM_ATTACHMENT_ADD, ActionsTypes.ITEM_ATTACHMENT_UPDATE],
  ...[FORM_EDEKL_CLEAR, FORM_EDEKL_RESEND, FORM_EDEKL_TEST, ITEM_DUPLICATE, ITEM_MODIFY, PROFILE_ADD_ITEM],
];

/** The types of the commands that have a class of their own. */
function findOwnTypes(): string[] {
  const modules = import.meta.glob<Record<string, new (type: string) => unknown>>('../actions/vo/*VO.ts', { eager: true });
  const commands = Object.values(modules).flatMap((module) => Object.values(module).map((Command) => new Command('given')));
  return commands.flatMap((command) => (command instanceof ActionVO && command.type !== 'given' ? command.type : []));
}

test('every command is carried out', () => {
  RecordTree.init(SimpleCollection);
  zelvoEdition.configure();
  connectFeatures();
  zelvoEdition.connect();
  briskoEdition.connect();
  const left = new Set([...TYPES, ...findOwnTypes()].filter((type) => !AppController.DISPATCHER.hasRegisteredAction(type)));
  expect([...left].toSorted()).toEqual(NO_COMMANDS.toSorted());
});
