import { BriskoCollections } from '#model/BriskoCollections';
import { BriskoTestForms } from '#model/BriskoTestForms';
import { T } from '#texts/T';

/** The number of the test that opens a document and writes everything that becomes of it. */
const FORM_TEST = 30;

/** What drives automatic tests from outside, and people from the console. Only debug builds have it. */
export function installTestHook(): void {
  const DB = {
    listForms: (wanted = {}) => BriskoTestForms.logDrukList4Autotest(BriskoCollections.instance.defDruki.source, wanted),
    runTest: async (number: number, json?: string) => (await import('./runTest')).runTest(number, json),
    testForm: (json?: string) => DB.runTest(FORM_TEST, json),
  };
  const call =
    <Name extends keyof typeof import('./driveCalls')>(name: Name) =>
    async (...args: string[]) =>
      ((await import('./driveCalls'))[name] as (...given: string[]) => unknown)(...args);
  const Drive = { login: call('login'), register: call('register'), getDiff: call('getDiff') };
  Object.assign(globalThis, { DB, Drive });
  T.fetchAllTexts().then((texts) => Object.assign(globalThis, { T: texts }));
}
