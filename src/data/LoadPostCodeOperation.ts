import { type FaultFunction, Operation } from '#lib/Operation';
import type { PostCodeSummary } from '#util/formatPostCodes';
import { AppService } from './AppService';

/**
 * Finds the address of a post code that was typed into a field such as "KodPocztowyKor". The result function also gets what
 * follows "KodPocztowy" in the field's name: the address fields beside it end in the same way.
 */
export class LoadPostCodeOperation extends Operation<PostCodeSummary | null> {
  constructor(
    fieldName: string,
    private readonly _code: string,
    resultFunction: ((address: PostCodeSummary | null, suffix: string) => void) | null = null,
    faultFunction: FaultFunction | null = null,
  ) {
    super((address) => resultFunction?.(address, fieldName.replace('KodPocztowy', '')), faultFunction);
  }

  override execute(): void {
    AppService.utilsPostCode(this._code).then(this.applyResult, this.applyFault);
  }
}
