import { ValidationUtil } from '#checks/ValidationUtil';
import type { KavelDriveLoginRegisterVO } from '#drive/KavelDriveLoginRegisterVO';
import { FieldTypes } from '#fields/FieldTypes';
import { PasswordField } from '#fields/PasswordField';
import { TextInputField } from '#fields/TextInputField';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { FormErrorVO } from '#ui/FormErrorVO';
import { StringUtil } from '#util/StringUtil';

/** What an account keeps: both editions have the same one, each with a drive of its own. */
export const BOTH_DRIVES = 'wszystkie dane na Dysku Zelvo i na Dysku brisko';

/** The address of the account. */
export const mailField = (
  <TextInputField name="login" type={FieldTypes.MAIL} label="E-mail" required trim autocomplete="username" />
);

/** The password of the account. */
export const passwordField = <PasswordField name="password" label="Hasło" required autocomplete="current-password" />;

/** Fills in a field for the user. */
export function setEntry<N extends keyof KavelDriveLoginRegisterVO>(
  data: KavelDriveLoginRegisterVO,
  name: N,
  value: KavelDriveLoginRegisterVO[N],
): void {
  data[name] = value;
  data.notifyChange(name);
}

/** Proposes a password, which the user must write down himself. */
export function PasswordProposal({ data }: { data: KavelDriveLoginRegisterVO }) {
  const propose = () => {
    const password = StringUtil.randomPassword(10, 1, 3, 1);
    for (const name of ['password', 'passwordConfirm'] as const) setEntry(data, name, password);
    const message = (
      <>
        Wygenerowano hasło <b className="proposed-password">{password}</b>
        <br />
        Zapisz hasło w bezpiecznym miejscu, będzie potrzebne podczas logowania
      </>
    );
    Dialogs.alert(message, { title: 'Uwaga', ok: 'OK' });
  };
  return (
    <button type="button" className="link" onClick={propose}>
      Podpowiedz bezpieczne hasło
    </button>
  );
}

export function checkRepeated({ password, passwordConfirm }: KavelDriveLoginRegisterVO, label: string): FormErrorVO[] {
  return password === passwordConfirm ? [] : [new FormErrorVO('Podane hasła nie są identyczne', 'passwordConfirm', label)];
}

export function checkStrength({ password }: KavelDriveLoginRegisterVO): FormErrorVO[] {
  return ValidationUtil.isValidStrongPassword(password) ? [] : [new FormErrorVO(T.cloudPasswordInfo, 'password')];
}
