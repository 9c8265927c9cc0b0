import { LoadCollectionOperation } from '#data/LoadCollectionOperation';
import { BriskoCollections } from '#model/BriskoCollections';
import { BriskoTestForms } from '#model/BriskoTestForms';
import { Config } from '#settings/Config';
import { TestFormularzaOperation } from './TestFormularzaOperation';

/** The tests that a driver outside asks for by their numbers. */
export const TestManagerTypes = {
  /** A document opens in the editor, and nothing is written. */
  TEST_NUMBER_TEST_EDITOR: 1,
  /** As 30, and the form file holds neither times nor ids. */
  TEST_NUMBER_TEST_IMP_EXP: 2,
  TEST_NUMBER_FORM_LIST_ONLINE_VERIFIED: 5,
  TEST_NUMBER_FORM_LIST: 6,
  TEST_NUMBER_FORM_LIST_WITH_WIZARD: 7,
  TEST_NUMBER_FORM_LIST_ONLINE_VERIFIED_WITH_WIZARD: 8,
  /** A document opens, and everything that becomes of it is written. */
  TEST_NUMBER_TEST_FORMULARZA: 30,
} as const;

const {
  TEST_NUMBER_FORM_LIST,
  TEST_NUMBER_FORM_LIST_ONLINE_VERIFIED,
  TEST_NUMBER_FORM_LIST_ONLINE_VERIFIED_WITH_WIZARD,
  TEST_NUMBER_FORM_LIST_WITH_WIZARD,
  TEST_NUMBER_TEST_EDITOR,
} = TestManagerTypes;

/** Those that only list forms, and which ones. */
const LISTS: Partial<Record<number, object>> = {
  [TEST_NUMBER_FORM_LIST]: {},
  [TEST_NUMBER_FORM_LIST_ONLINE_VERIFIED]: { onlineVerified: true },
  [TEST_NUMBER_FORM_LIST_WITH_WIZARD]: { withWizard: true },
  [TEST_NUMBER_FORM_LIST_ONLINE_VERIFIED_WITH_WIZARD]: { onlineVerified: true, withWizard: true },
};

/** Runs a test by its number: gives the list of forms as JSON text, or the results of a document's test. */
export async function runTest(number: number, json?: string) {
  const wanted = LISTS[number];
  if (wanted) {
    const { defDruki } = BriskoCollections.instance;
    await new LoadCollectionOperation(defDruki).asyncExecute();
    return BriskoTestForms.logDrukList4Autotest(defDruki.source, wanted);
  }
  if (!Object.values<number>(TestManagerTypes).includes(number)) throw new Error(`Nie ma testu numer ${number}`);
  Config.TEST_NUMBER = number;
  return new TestFormularzaOperation(json, { writes: number !== TEST_NUMBER_TEST_EDITOR }).asyncExecute();
}
