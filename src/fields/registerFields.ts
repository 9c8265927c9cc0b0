/*
 * Fills the FieldDefinitions registry that maps type names from form definitions to the components
 * that draw them. The names are passed as lists separated by white space, several to a component.
 * One method registers by type, the other registers the parts of multi fields. Where a component
 * needs fixed props, a ClassFactory wraps it, so one class can serve several types. The work is
 * done on the first call, and later calls return at once.
 */
import { ClassFactory } from '#actions/ClassFactory';
import { HRule } from '#ui/HRule';
import { AccountNumberInputField } from './AccountNumberInputField';
import { ButtonField } from './ButtonField';
import { CheckBoxField } from './CheckBoxField';
import { CurrencyField } from './CurrencyField';
import { DateInputField } from './DateInputField';
import { FieldDefinitions } from './FieldDefinitions';
import { FieldHeader } from './FieldHeader';
import { FieldHeaderField } from './FieldHeaderField';
import { FormBackgroundField } from './FormBackgroundField';
import { FunVatField } from './FunVatField';
import { KodZUSField } from './KodZUSField';
import { LabelField } from './LabelField';
import { MonthInputField } from './MonthInputField';
import { MultiFunSumaKwoty } from './MultiFunSumaKwoty';
import { MultilineInputField } from './MultilineInputField';
import { MultiPrzelewTitleField } from './MultiPrzelewTitleField';
import { MultiTextInputBase } from './MultiTextInputBase';
import { NipPeselField } from './NipPeselField';
import { PhoneField } from './PhoneField';
import { PlaceField } from './PlaceField';
import { PostCodeInputField } from './PostCodeInputField';
import { RegonField } from './RegonField';
import { SelectInputField } from './SelectInputField';
import { SelectRadioField } from './SelectRadioField';
import { StrikeThroughField } from './StrikeThroughField';
import { TerritoryField } from './TerritoryField';
import { TextInputField } from './TextInputField';
import { UrzadField } from './UrzadField';

/**
 * Line breaks in the list separate names just as spaces do. The name "text" must stay in it,
 * because registerFields recognises by that entry that it has already run.
 */
const TEXTS = `
  t text zwykly_input funs imie nazwisko nazwa stanowisko aktowka obyw mail www
  ulica nrDomu nrlokalu meta_miejsc_wypelnienia poczta woj kraj
  bank swift waluta miara rok godzina_minuta opp_krs krs pkd pkdopis kodnfz nrpfron
  nrdokos nrpaszport nrprawojazdy nrkartypobytu
`;
/** The parts of documents and transfers that hold one text each. */
const MULTI_TEXTS = `
  multi_zus_numer_dokumentu multi_numer_dokumentu multi_listaNumerDokumentu
  multi_dokument_wydany_przez multi_dokument_wydany_w multi_dokument_wazny_data multi_dokument_data_wydania
  multi_przelew_podatkowy_identyfikator
`;

/**
 * Tells the registry which component shows which type of field. Screens that look components up call it first: the
 * components come with them, not with the start of the application.
 */
export function registerFields(): void {
  // Several screens may call this, so the presence of "text", which the first registration below
  // brings in, ends a repeated call.
  if (FieldDefinitions.DEFS.text) return;
  FieldDefinitions.register(TextInputField, TEXTS);
  // Same text component, but switched off, so the user can't type into this one.
  FieldDefinitions.register(new ClassFactory(TextInputField, { enabled: false }), 'multi_title_2_lines_cd');
  FieldDefinitions.registerMulti(TextInputField, MULTI_TEXTS);
  FieldDefinitions.register(NipPeselField, 'nippesel pesel nip');
  FieldDefinitions.register(PostCodeInputField, 'kod kodPocztowyZagr');
  FieldDefinitions.register(RegonField, 'regon');
  FieldDefinitions.register(CurrencyField, 'k k0 k1 k4 k6 d fund funk');
  // Amounts and whole numbers share CurrencyField; the integer prop makes the difference, for
  // counts, years and quarters alike.
  FieldDefinitions.register(new ClassFactory(CurrencyField, { integer: true }), 'i pageno pages kwartal meta_rok funi funk0');
  // The types "radio" and "rpodatnika", with which multiLayouts builds its choices, are drawn as
  // check boxes.
  FieldDefinitions.register(CheckBoxField, 'cbx radio czyfirma rpodatnika fun_cbx');
  FieldDefinitions.register(SelectInputField, 'plec rpodatnikaL lista lista_d lista_vat');
  FieldDefinitions.registerMulti(
    SelectInputField,
    'multi_zus_rodzaj_dokumentu multi_rodzaj_dokumentu multi_listaRodzajDokumentu',
  );
  FieldDefinitions.register(SelectRadioField, 'radio_group');
  FieldDefinitions.register(DateInputField, 'data meta_data_wypelnienia fundata');
  FieldDefinitions.register(AccountNumberInputField, 'nrkonta');
  FieldDefinitions.register(UrzadField, 'us sad uzus ugminy ucelny izba_celna starostwo_pow krus wydzgosp');
  FieldDefinitions.register(TerritoryField, 'gmi pow');
  FieldDefinitions.register(PlaceField, 'miejsc');
  FieldDefinitions.register(PhoneField, 'tel');
  FieldDefinitions.register(KodZUSField, 'kodzus');
  FieldDefinitions.register(MonthInputField, 'meta_miesiac miesiac');
  FieldDefinitions.register(MultilineInputField, 'fun');
  // Under the type multi, the field names "multi" and "fun" mean one text of several lines, the
  // same two that isMultilineField recognises. The next line registers "multi" as a type, for
  // fields made of several parts. The two calls don't replace one another, so keep both.
  FieldDefinitions.registerMulti(MultilineInputField, 'multi fun');
  FieldDefinitions.register(MultiTextInputBase, 'multi niplubpuste');
  FieldDefinitions.register(MultiPrzelewTitleField, 'multi_title_2_lines');
  FieldDefinitions.register(MultiFunSumaKwoty, 'multi_suma_kwoty');
  FieldDefinitions.register(FormBackgroundField, 'img');
  FieldDefinitions.register(StrikeThroughField, 'przekresl przekresl_radio');
  // Underlining reuses the component that strikes text through; the underline prop alone tells
  // them apart.
  FieldDefinitions.register(new ClassFactory(StrikeThroughField, { underline: true }), 'podkresl podkresl_radio');
  FieldDefinitions.register(ButtonField, 'but');
  FieldDefinitions.register(LabelField, 'dl tylko_tekst');
  FieldDefinitions.register(FunVatField, 'fun_vat');
  FieldDefinitions.register(FieldHeader, 'header');
  FieldDefinitions.register(FieldHeaderField, 'header_field');
  FieldDefinitions.register(HRule, 'sep');
  // These types are registered with null in place of a component, so the registry lists them
  // without anything to draw.
  FieldDefinitions.register(null, 'footer label zelvobut repeat');
}
