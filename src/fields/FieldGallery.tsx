/*
 * Shows the form's field components on one page, filled from a single record, for trying out by
 * hand and for browser tests. BaseForm gets the record, and each named field works on the member
 * of that name, so fields that share a name show the same value. The collections above the
 * component supply the choices, and their ids have to agree with the values in the record. The
 * button below the form validates it through the reference kept in form.
 */
import { Component, type ReactNode } from 'react';
import { BindableObject } from '#data/BindableObject';
import { SimpleCollection } from '#data/SimpleCollection';
import { Button } from '#ui/Button';
import { AccountNumberInputField } from './AccountNumberInputField';
import { BaseForm } from './BaseForm';
import { CheckBoxField } from './CheckBoxField';
import { CurrencyField } from './CurrencyField';
import { CustomCheckBox } from './CustomCheckBox';
import { DateInputField } from './DateInputField';
import { FieldGroup } from './FieldGroup';
import { FieldHeader } from './FieldHeader';
import { FieldHeaderField } from './FieldHeaderField';
import { FieldTypes } from './FieldTypes';
import { LabelField } from './LabelField';
import { NipPeselField } from './NipPeselField';
import { NumStepperField } from './NumStepperField';
import { PostCodeInputField } from './PostCodeInputField';
import { RegonField } from './RegonField';
import { SelectInputField } from './SelectInputField';
import { SelectRadioField } from './SelectRadioField';
import { TextAreaField } from './TextAreaField';
import { TextInputField } from './TextInputField';
import { ZelvoCurrencyField } from './ZelvoCurrencyField';

/** The record behind the gallery. */
export class GalleryRecord extends BindableObject {
  imie = 'Jan';
  /**
   * Empty although its field is required, so validation has something to report right at the
   * start; imie before it is filled.
   */
  nazwisko = '';
  pesel = '';
  nip = '525-22-48-481';
  regon = '';
  kod = '';
  miasto = '';
  /**
   * Holds the id of an entry in COUNTRIES, while the field shows its title: "PL" appears as
   * "Polska".
   */
  kraj = 'PL';
  przychod = 12500.5;
  koszty = 0;
  uwagi = '';
  /**
   * Negative and with a fraction, to show how a disabled amount field draws the sign and the
   * decimals.
   */
  strata = -1250.5;
  dzieci = 2;
  zgoda = false;
  /**
   * Shared by two check boxes, one enabled and one disabled, so ticking the first changes the
   * second as well.
   */
  regulamin = true;
  sposob = '1';
  /**
   * Matches neither id in VIEWS, so this required choice starts with nothing selected, unlike
   * sposob, whose "1" picks the first settlement.
   */
  rodzaj = '';
  osoby = 1;
  urodzony = '1985-07-12';
  /**
   * Null means that no date is chosen yet. The type is spelled out because null alone would not
   * let a date string be stored later.
   */
  zaplata: string | null = null;
  konto = '13101014010061582231000000';
  /**
   * A string, while the ids in PAYMENTS are numbers. It stands for "przelew", but only where the
   * two are compared loosely, since "2" and 2 are not strictly equal.
   */
  platnosc = '2';
  suma = 'Przychód 12 500,00 zł\nPodatek 1 250,00 zł';
}

/**
 * The title serves as id, and dataField makes the title what the record stores, so miasto holds
 * plain text such as "Łódź Bałuty". The browser test counts the matches for "lo", so another town
 * with those letters would change its result.
 */
const TOWNS = Object.assign(
  new SimpleCollection(
    ['Łódź', 'Łódź Bałuty', 'Lublin', 'Poznań', 'Warszawa'].map((title) => ({ id: title, title })),
    'Miejscowości',
    'Znajdź miejscowość',
  ),
  { dataField: 'title' },
);
/**
 * Without a dataField the id goes into the record: choosing "Niemcy" stores "DE". Unlike a town,
 * the country has to be one of the entries.
 */
const COUNTRIES = Object.assign(
  new SimpleCollection(
    [
      { id: 'PL', title: 'Polska' },
      { id: 'DE', title: 'Niemcy' },
      { id: 'NO', title: 'Norwegia' },
    ],
    'Kraje',
    'Znajdź kraj',
  ),
  { selectRequired: true, validateProvider: true, settings: { showSuggest: true } },
);

/**
 * Months count from zero, so 0 is January and 11 is December: the range runs from 1 January to 31
 * December 2023, in local time.
 */
const TAX_YEAR = { min: new Date(2023, 0, 1), max: new Date(2023, 11, 31) };
/**
 * The entries differ on purpose in shape: one is plain, one has markup in its label, and one is
 * disabled and lacks a description.
 */
const SETTLEMENTS = [
  { id: '1', label: 'Indywidualnie', description: 'Każde z małżonków składa własne zeznanie.' },
  { id: '2', label: 'Wspólnie z <b>małżonkiem</b>', description: 'Jedno zeznanie, podatek od połowy łącznych dochodów.' },
  { id: '3', label: 'Jako osoba samotnie wychowująca dziecko', disabled: true },
];
/**
 * Ids start at 1, not 0: "gotówka" at index 0 gets 1 and "przelew" gets 2. Reordering the titles
 * would change what a stored platnosc means.
 */
const PAYMENTS = new SimpleCollection(
  ['gotówka', 'przelew', 'kompensata', 'barter', 'karta płatnicza', 'za pobraniem'].map((title, index) => ({
    id: index + 1,
    title,
  })),
);
const VIEWS = [
  { id: '1', label: 'Widok formularza' },
  { id: '2', label: 'Widok kreatora' },
];

/** Every kind of field on one page, to look at and to try out. */
export class FieldGallery extends Component<{ data: GalleryRecord; children?: ReactNode }> {
  /**
   * Null until the form is mounted and again after it is gone, hence the optional call in the
   * button's handler.
   */
  form: BaseForm | null = null;

  /**
   * The address group is named "_adres", a member that GalleryRecord does not declare. Missing
   * counts as open, and the first click on the group's header adds it with the value true.
   * Children come last inside the form, so further fields passed in by an owner work on the same
   * record.
   */
  override render() {
    return (
      <div className="FieldGallery" style={{ maxWidth: 800, margin: 'auto', padding: 20, textAlign: 'start' }}>
        <BaseForm data={this.props.data} ref={this._setForm}>
          <FieldHeader label="Dane osobowe" help="Podaj dane <b>z dowodu osobistego</b>." />
          <FieldGroup row>
            <TextInputField name="imie" label="Imię" required />
            <TextInputField name="nazwisko" label="Nazwisko albo nazwisko rodowe, jeśli było inne" required />
          </FieldGroup>
          <FieldGroup row>
            <NipPeselField name="pesel" type={FieldTypes.PESEL} label="PESEL" required help="Jedenaście cyfr z dowodu." />
            <NipPeselField name="nip" type={FieldTypes.NIP} label="NIP" />
            <RegonField name="regon" type={FieldTypes.REGON} label="REGON" />
          </FieldGroup>
          <FieldHeaderField label="Adres" help={{ type: 'popup', content: 'Adres z 31 grudnia.', title: 'Który adres?' }} />
          <FieldGroup label="Adres zamieszkania" name="_adres">
            <FieldGroup row columns={['1fr', '3fr']}>
              <PostCodeInputField name="kod" type={FieldTypes.KOD_POCZTOWY} label="Kod pocztowy" />
              <TextInputField name="miasto" label="Miejscowość" dataProvider={TOWNS} />
            </FieldGroup>
            <TextInputField name="kraj" label="Kraj" dataProvider={COUNTRIES} />
            <TextInputField name="kraj" label="Kraj (nieaktywny)" dataProvider={COUNTRIES} enabled={false} />
          </FieldGroup>
          <FieldGroup row>
            <CurrencyField name="przychod" label="Przychód" help="Kwota z PIT-11." />
            <ZelvoCurrencyField name="koszty" label="Koszty uzyskania przychodu" required />
            <ZelvoCurrencyField name="strata" label="Strata (wyliczona)" enabled={false} />
          </FieldGroup>
          <TextAreaField name="uwagi" label="Uwagi" link={{ url: 'about:blank', title: 'Wzór' }} />
          <FieldGroup row>
            <CurrencyField name="dzieci" label="Liczba dzieci" integer />
            <NumStepperField name="osoby" label="Liczba osób" minValue={1} maxValue={3} />
            <NumStepperField inline value={1} label="Kolejny PIT-11" />
          </FieldGroup>
          <FieldGroup row columns={['1fr', '1fr', '2fr']}>
            <DateInputField name="urodzony" type={FieldTypes.DATA_URODZENIA} label="Data urodzenia" disabledDays="afterToday" />
            <DateInputField name="zaplata" label="Data zapłaty" bounds={TAX_YEAR} required />
            <AccountNumberInputField name="konto" type={FieldTypes.NRKONTA} label="Numer konta" />
          </FieldGroup>
          <FieldHeader label="Wybór" />
          <SelectRadioField name="sposob" label="Sposób rozliczenia" required dataProvider={SETTLEMENTS} />
          <FieldGroup row>
            <SelectInputField name="platnosc" label="Forma płatności" dataProvider={PAYMENTS} />
            <SelectInputField name="platnosc" label="Forma płatności (lub własna)" enableInput dataProvider={PAYMENTS} />
            <SelectInputField name="platnosc" label="Forma płatności (nieaktywna)" enabled={false} dataProvider={PAYMENTS} />
          </FieldGroup>
          <SelectRadioField
            name="rodzaj"
            label="Rodzaj widoku"
            required
            horizontal
            modifier="nobackground"
            dataProvider={VIEWS}
          />
          <CheckBoxField name="zgoda" label="Wyrażam zgodę na przekazanie danych organizacji" required help="Imię i adres." />
          <CheckBoxField name="regulamin" label="Osoba niepełnosprawna" modifier="background" />
          <CheckBoxField name="regulamin" label="Osoba niepełnosprawna (nieaktywne)" enabled={false} />
          <CustomCheckBox label="Pole samodzielne" value={false} />
          <LabelField name="suma" label="Podsumowanie" />
          {this.props.children}
        </BaseForm>
        <Button modifier="cta" onClick={() => this.form?.validate()}>
          Dalej
        </Button>
      </div>
    );
  }

  /**
   * Being a field and not a function written inside render, it stays the same between renders.
   * React would otherwise call the old one with null and the new one with the form on each render.
   */
  private readonly _setForm = (form: BaseForm | null): void => {
    this.form = form;
  };
}
