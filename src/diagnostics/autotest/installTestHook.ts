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
  Object.assign(globalThis, { DB });
}
