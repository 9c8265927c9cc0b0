/*
 * Checks that there is a form definition and hands it to LoadOlvarFormDefinitionOperation, whose
 * outcome becomes the outcome of this operation. A missing definition ends in a fault before
 * anything is loaded.
 */
import { FaultVO } from '#lib/FaultVO';
import { fetchPart } from '#lib/late';
import { type FaultFunction, Operation, type ResultFunction } from '#lib/Operation';
import type { DBFormDef } from './DBFormDef';

/** Saves the file of a partner's form for the user. */
export class DownloadFileFormOperation extends Operation<void> {
  constructor(
    public formDef: DBFormDef | null,
    resultFunction: ResultFunction<void> | null = null,
    faultFunction: FaultFunction | null = null,
  ) {
    super(resultFunction, faultFunction);
  }

  override async execute(): Promise<void> {
    if (!this.formDef) {
      this.applyFault(new FaultVO(FaultVO.STATUS_BAD_REQUEST, 'Niepoprawna definicja formularza'));
      return;
    }
    // The arrow function keeps `this` bound to the outer operation; whatever the load returns is
    // dropped, as the result is void.
    const onResult = () => {
      console.log('DownloadFileFormOperation', 'form def loaded');
      this.applyResult();
    };
    const onFault = (fault: FaultVO) => {
      console.error('DownloadFileFormOperation', 'form def load FAILED', fault);
      this.applyFault(fault);
    };
    const { LoadOlvarFormDefinitionOperation } = await fetchPart(() => import('./LoadOlvarFormDefinitionOperation'));
    // The load is not awaited, so completion is told by the two callbacks, not by the promise of
    // execute.
    new LoadOlvarFormDefinitionOperation(this.formDef, onResult, onFault).execute();
  }

  override dispose(): void {
    super.dispose();
    this.formDef = null;
  }
}
