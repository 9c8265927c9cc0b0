import type { KavelDriveLoginRegisterVO } from './KavelDriveLoginRegisterVO';

/** A form of the account that is open. */
export interface AccountForm {
  /** Closes it without telling anybody. */
  forceClose(): void;
}

export interface AccountFormProps {
  /** The view that is shown first, of `KavelDriveActions`. */
  type: string;
  /** What the user enters; its `errors` say why the drive has refused it. */
  data: KavelDriveLoginRegisterVO;
  /** Told of every submit, when the form stays open, and of its closing by the user. */
  onClose(submitted: boolean, data: KavelDriveLoginRegisterVO, form: AccountForm): void;
}

/** The screens of the account, which are fetched when they are shown. The application fills these in at start. */
export const ports = {
  /** Opens the form to log in, register, reset or change the password, or delete the account; `name` is its place in the address. */
  showAccountForm: async (_name: string, _props: AccountFormProps & { view: string }): Promise<void> => {},
  /** Asks for the password with which the data are encrypted, or for a new one. */
  showEncryptionForm: async (_props: AccountFormProps): Promise<void> => {},
};
