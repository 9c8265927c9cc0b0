import { FieldGroup } from '#fields/FieldGroup';
import { FieldTypes } from '#fields/FieldTypes';
import { PostCodeInputField } from '#fields/PostCodeInputField';
import { TerritoryField } from '#fields/TerritoryField';
import { TextInputField } from '#fields/TextInputField';

/** The address of the company that the form around it edits. */
export function ProfileCompanyFormAddress() {
  return (
    <>
      <FieldGroup row>
        <PostCodeInputField name="KodPocztowy" type={FieldTypes.KOD_POCZTOWY} label="Kod pocztowy" />
        <TextInputField name="Poczta" type={FieldTypes.POCZTA} label="Poczta" showActionsInField />
        <TextInputField name="Miejscowosc" type={FieldTypes.MIEJSCOWOSC} label="Miejscowość" showActionsInField />
      </FieldGroup>
      <FieldGroup row>
        <TextInputField name="Wojewodztwo" type={FieldTypes.WOJEWODZTWO} label="Województwo" showActionsInField />
        <TerritoryField name="Powiat" type={FieldTypes.POWIAT} label="Powiat" showActionsInField />
        <TerritoryField name="Gmina" type={FieldTypes.GMINA} label="Gmina" showActionsInField />
      </FieldGroup>
      <FieldGroup row>
        <TextInputField name="Ulica" type={FieldTypes.ULICA} label="Ulica" />
        <TextInputField name="NrDomu" type={FieldTypes.NR_DOMU} label="Nr domu" />
        <TextInputField name="NrLokalu" type={FieldTypes.NR_LOKALU} label="Nr lokalu" />
      </FieldGroup>
    </>
  );
}
