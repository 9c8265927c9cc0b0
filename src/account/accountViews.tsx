import { TermsLink } from '#core/TermsLink';
import { DataService } from '#data/DataService';
import { isFor } from '#data/DriveNote';
import { keysOf } from '#data/itemStorage';
import { KavelDriveActions } from '#drive/KavelDriveActions';
import { ZelvoCloudStatEvents } from '#drive/ZelvoCloudStatEvents';
import { CheckBoxField } from '#fields/CheckBoxField';
import { FieldGroup } from '#fields/FieldGroup';
import { FieldTypes } from '#fields/FieldTypes';
import { PasswordField } from '#fields/PasswordField';
import { TextInputField } from '#fields/TextInputField';
import { Config } from '#settings/Config';
import { deployment } from '#settings/deployment';
import { T } from '#texts/T';
import { CollapseLabel } from '#ui/CollapseLabel';
import { Dialogs } from '#ui/Dialogs';
import { FormErrorVO } from '#ui/FormErrorVO';
import { InlineNotifyItem } from '#ui/InlineNotifyItem';
import { MessageStyle } from '#ui/MessageStyle';
import { BOTH_DRIVES, checkRepeated, checkStrength, mailField, PasswordProposal, passwordField, setEntry } from './accountFields';
import type { DriveView } from './DriveBaseForm';
import { LoginLinks } from './LoginLinks';
import { SwitchLink } from './SwitchLink';

const { CHANGE_PASS, DELETE_ACCOUNT, LOGIN, REGISTER, RESET_PASS } = KavelDriveActions;
const CONSENTS = ['regulamin', 'elektroniczna', 'marketingowa'] as const;

const login: DriveView = {
  heading: 'Zaloguj się',
  fields: () => (
    <>
      {mailField}
      {passwordField}
      <Unowned />
    </>
  ),
  submit: 'Zaloguj',
  links: (form) => <LoginLinks form={form} />,
};

const register: DriveView = {
  heading: 'Zarejestruj się',
  fields: ({ props: { data } }) => (
    <>
      <TextInputField name="firstName" label="Imię" required trim autocomplete="given-name" />
      <FieldGroup row>
        {mailField}
        <TextInputField name="loginConfirm" type={FieldTypes.MAIL} label="Powtórz e-mail" required trim autocomplete="username" />
      </FieldGroup>
      <FieldGroup row>
        <PasswordField name="password" label="Hasło" required autocomplete="new-password" />
        <PasswordField name="passwordConfirm" label="Powtórz hasło" required autocomplete="new-password" />
      </FieldGroup>
      <p className="desc">
        {T.cloudPasswordInfo}. <PasswordProposal data={data} />
      </p>
      <CheckBoxField name="selectAll" label="Zaznacz wszystkie zgody" />
      <CheckBoxField name="regulamin" required errLabel="Akceptacja Regulaminu" labelComponent={<TermsLabel />} />
      <CheckBoxField name="elektroniczna" required errLabel="Zgoda na przetwarzanie danych" label={T.rodoZgodaPrzetwarzanie} />
      <CheckBoxField name="marketingowa" label={T.MarketingRODO} />
      <CollapseLabel content={T.administrator_full} short={T.administrator_short} />
      <Unowned />
    </>
  ),
  submit: 'Zarejestruj',
  links: (form) => (
    <p>
      Posiadasz konto? <SwitchLink form={form} type={LOGIN} label="Zaloguj się!" />
    </p>
  ),
  change: (data, name, value) => {
    if (name === 'selectAll') for (const consent of CONSENTS) setEntry(data, consent, value as boolean);
    else if (CONSENTS.some((consent) => consent === name)) setEntry(data, 'selectAll', false);
  },
  check: (data) => {
    const isSame = data.login === data.loginConfirm;
    const different = new FormErrorVO('Podane adresy e-mail nie są zgodne', 'loginConfirm', 'Powtórz e-mail');
    return [...(isSame ? [] : [different]), ...checkRepeated(data, 'Powtórz hasło'), ...checkStrength(data)];
  },
};

const reset: DriveView = {
  heading: 'Resetuj hasło',
  event: ZelvoCloudStatEvents.CLOUD_DRIVE_RESET_START,
  fields: () => mailField,
  submit: 'Resetuj hasło',
  links: (form) => (
    <p>
      <SwitchLink form={form} type={LOGIN} label="Powrót do logowania" />
    </p>
  ),
};

const changePassword: DriveView = {
  heading: 'Zmień hasło',
  event: ZelvoCloudStatEvents.CLOUD_DRIVE_CHANGE_PASSWORD_START,
  fields: ({ props: { data } }) => (
    <>
      <PasswordField
        name="currentPassword"
        label="Aktualne hasło"
        help={`Podaj aktualne hasło do Dysku ${Config.APP_TITLE_DRIVE}`}
        required
        autocomplete="current-password"
      />
      <PasswordField name="password" label="Nowe hasło" help={T.cloudPasswordInfo} required autocomplete="new-password" />
      <PasswordField name="passwordConfirm" label="Powtórz nowe hasło" required autocomplete="new-password" />
      <p className="desc">
        {T.cloudPasswordInfo}. <PasswordProposal data={data} />
      </p>
    </>
  ),
  submit: 'Zmień hasło',
  cancelable: true,
  check: (data) => checkRepeated(data, 'Powtórz nowe hasło'),
};

const deleteAccount: DriveView = {
  heading: 'Usuń konto',
  event: ZelvoCloudStatEvents.CLOUD_DRIVE_DELETE_ACCOUNT_START,
  fields: () => (
    <>
      <InlineNotifyItem
        type={InlineNotifyItem.TYPE_WARNING}
        content={`Uwaga. Operacja jest nieodwracalna. Usunięte zostaną ${BOTH_DRIVES}, także profile, które udostępniasz innym.`}
      />
      {mailField}
      {passwordField}
    </>
  ),
  submit: 'Usuń konto',
  cancelable: true,
  confirm: () => {
    const question = `Uwaga! Operacja jest nieodwracalna. Czy na pewno chcesz usunąć swoje konto, a z nim ${BOTH_DRIVES}?`;
    const options = { title: 'Ostrzeżenie', style: MessageStyle.STYLE_WARNING };
    return Dialogs.confirmLoss(question, options);
  },
};

/** The views of the account, by the action that they stand for. */
export const accountViews: Record<string, DriveView> = {
  [LOGIN]: login,
  [REGISTER]: register,
  [RESET_PASS]: reset,
  [CHANGE_PASS]: changePassword,
  [DELETE_ACCOUNT]: deleteAccount,
};

/** Several people may use this browser: whoever logs in first gets what was saved here without an account. */
function Unowned() {
  if (!keysOf(DataService.TABLE_FORMS).some((key) => isFor(null, key))) return null;
  return <p className="desc">Dokumenty zapisane na tym urządzeniu bez logowania trafią na to konto.</p>;
}

function TermsLabel() {
  const { forms, formsName, zelvo, zelvoName } = deployment.sites;
  const [site, name] = Config.isBrisko() ? [forms, formsName] : [zelvo, zelvoName];
  return (
    <span>
      Zapoznałem się i akceptuję <TermsLink>Regulamin świadczenia usług i politykę prywatności</TermsLink> serwisu{' '}
      <a href={site} target="_blank" rel="noreferrer">
        {name}
      </a>
    </span>
  );
}
