import { BindableObject } from '#data/BindableObject';
import { TwojEpitInput } from './TwojEpitInput';
import { unset } from './unset';

/** The prepared return as it was imported. */
export class TwojEpitResult extends BindableObject {
  /** The return that the server made of it. */
  daneKreatora = unset.any;
  podatnikInput: TwojEpitInput | undefined = undefined;
  malzonekInput: TwojEpitInput | undefined = undefined;

  // Set by the import
  /** The declaration itself. */
  declare xmlData?: string;
  /** It covers only the spouse. */
  declare malzonekOnly?: boolean;
  declare podatnikPlatnicy?: { form: string; platnik: string; nip: string; pesel: string }[];
  declare loginData?: string;
  declare warnings?: any;

  constructor() {
    super();
    this._xmlType = 'com.kavel.data.zelvo.TwojEpitResult';
    this._deserializeTypes.podatnikInput = TwojEpitInput;
    this._deserializeTypes.malzonekInput = TwojEpitInput;
  }
}
