import { checkRepeated, checkStrength, PasswordProposal } from '#account/accountFields';
import type { DriveView } from '#account/DriveBaseForm';
import { CheckBoxField } from '#fields/CheckBoxField';
import { PasswordField } from '#fields/PasswordField';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { InlineNotifyItem } from '#ui/InlineNotifyItem';
import { MessageStyle } from '#ui/MessageStyle';
import { KavelDriveActions } from './KavelDriveActions';
import { ZelvoCloudStatEvents } from './ZelvoCloudStatEvents';

const rememberField = <CheckBoxField name="rememberPassword" label="Zapamiętaj hasło w programie" />;

const encrypt: DriveView = {
  heading: 'Szyfrowanie danych',
  event: ZelvoCloudStatEvents.CLOUD_DRIVE_ENCRYPT_START,
  fields: ({ props: { data } }) => (
    <>
      <p>Wprowadź i powtórz hasło, przy pomocy którego zostaną zaszyfrowane Twoje dane.</p>
      <PasswordField name="password" label="Hasło" required autocomplete="new-password" />
      <PasswordField name="passwordConfirm" label="Powtórz hasło" required autocomplete="new-password" />
      <p className="desc">
        {T.cloudPasswordInfo}. <PasswordProposal data={data} />
      </p>
      {rememberField}
      <InlineNotifyItem
        type={InlineNotifyItem.TYPE_WARNING}
        content="Uwaga! W przypadku utraty hasła, odczyt danych z Dysku Zelvo nie będzie możliwy."
      />
    </>
  ),
  submit: 'Zaszyfruj dane',
  cancelable: true,
  check: (data) => [...checkRepeated(data, 'Powtórz hasło'), ...checkStrength(data)],
  confirm: async () => {
    const question =
      'Uwaga! Operacja jest nieodwracalna. Jeśli zapomnisz hasła - Twoje dane nie będą mogły zostać przywrócone. Czy chcesz kontynuować?';
    const options = { title: 'Ostrzeżenie', style: MessageStyle.STYLE_WARNING, ok: T.no, no: 'Zaszyfruj' };
    return (await Dialogs.confirm(question, options)) === false;
  },
};

const decrypt: DriveView = {
  heading: 'Odszyfrowanie danych',
  event: ZelvoCloudStatEvents.CLOUD_DRIVE_DECRYPT_START,
  fields: () => (
    <>
      <p>
        Twoje dane zapisane na <span className="nowrap">Dysku Zelvo</span> są zaszyfrowane. Aby kontynuować synchronizację danych,
        wprowadź hasło użyte wcześniej do zaszyfrowania danych.
      </p>
      <PasswordField name="password" label="Podaj hasło" required autocomplete="current-password" />
      {rememberField}
    </>
  ),
  submit: 'Odszyfruj dane',
};

/** The views that ask for the password of encrypted data. */
export const encryptionViews: Record<string, DriveView> = {
  [KavelDriveActions.ENCRYPT]: encrypt,
  [KavelDriveActions.DECRYPT]: decrypt,
};
