import { BriskoCollections } from '#model/BriskoCollections';
import { BriskoTestForms } from './BriskoTestForms';

/** What drives automatic tests from outside, and people from the console. Only debug builds have it. */
export function installTestHook(): void {
  const DB = {
    listForms: (wanted = {}) => BriskoTestForms.logDrukList4Autotest(BriskoCollections.instance.defDruki.source, wanted),
    testForm: async (json?: string) => {
      const { TestFormularzaOperation } = await import('./TestFormularzaOperation');
      return new TestFormularzaOperation(json).asyncExecute();
    },
  };
  const call =
    <Name extends keyof typeof import('./driveCalls')>(name: Name) =>
    async (...args: string[]) =>
      ((await import('./driveCalls'))[name] as (...given: string[]) => unknown)(...args);
  const Drive = { login: call('login'), register: call('register'), getDiff: call('getDiff') };
  Object.assign(globalThis, { DB, Drive });
}
