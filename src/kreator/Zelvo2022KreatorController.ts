import { KreatorController } from './KreatorController';

/** The wizard of returns from the tax year 2022 on: whoever needs a NIP is asked for it as soon as it opens. */
export class Zelvo2022KreatorController extends KreatorController {
  constructor(...args: ConstructorParameters<typeof KreatorController>) {
    super(...args);
    this.checkIsNIPRequired();
  }
}
