import { AppController } from '#actions/AppController';
import { LoadAktowkaActionVO } from '#actions/vo/LoadAktowkaActionVO';
import { CommonCollections } from '#data/CommonCollections';
import { DBPersonCompanyTypes } from '#data/DBPersonCompanyTypes';
import { IdentyfikatorPodatkowyTypes } from '#data/IdentyfikatorPodatkowyTypes';
import { RodzajPodatnikaTypes } from '#data/RodzajPodatnikaTypes';
import { SimpleCollection } from '#data/SimpleCollection';
import { ZelvoModel } from '#settings/ZelvoModel';
import { FieldFormats } from '#util/FieldFormats';
import { Fields } from './Fields';

/** What the field types read of a field definition; any record with these members will do. */
export interface FieldDescription {
  id?: string | null;
  type?: string | null;
  field?: string | null;
  format?: string | null;
  label?: string | null;
  slabel?: string | null;
  desc?: string | null;
  prompt?: string | null;
  default_value?: string | null;
  valid_default_value?: string | null;
  edek_value?: string | null;
}

/** What is read of a field model. */
interface FieldModel {
  id: string | null;
  getFormattedLabel(): string;
}

/** The types of fields: what each one is, which list backs it and how a field is labelled. */
export class FieldTypes {
  static readonly KWOTA = 'k';
  static readonly KWOTA_0 = 'k0';
  static readonly KWOTA_1_MIEJSC = 'k1';
  static readonly KWOTA_4_MIEJSC = 'k4';
  static readonly KWOTA_6_MIEJSC = 'k6';
  static readonly DECIMAL = 'd';
  static readonly INT = 'i';

  static readonly FUN = 'fun';
  static readonly FUN_STRING = 'funs';
  static readonly FUN_KWOTA = 'funk';
  static readonly FUN_KWOTA_0 = 'funk0';
  static readonly FUNI = 'funi';
  static readonly FUND = 'fund';
  static readonly FUN_DATA = 'fundata';
  static readonly FUN_CBX = 'fun_cbx';
  static readonly FUN_VAT = 'fun_vat';
  static readonly FUN_SUMA_KWOTY = 'multi_suma_kwoty';
  static readonly OPP_KRS = 'opp_krs';
  static readonly OPP_CEL = 'opp_cel';

  static readonly DATA = 'data';
  static readonly DATA_URODZENIA = 'data_urodzenia';
  static readonly ZELVO_DATA_URODZENIA = 'zelvo_data_urodzenia';
  static readonly META_DATA_WYPELNIENIA = 'meta_data_wypelnienia';
  static readonly MIESIAC = 'miesiac';
  static readonly META_MIESIAC = 'meta_miesiac';
  static readonly KWARTAL = 'kwartal';
  static readonly ROK = 'rok';
  static readonly META_ROK = 'meta_rok';
  static readonly GODZINA_MINUTA = 'godzina_minuta';

  static readonly NIP = 'nip';
  static readonly NIPWITHOUTLABEL = 'nipwithoutlabel';
  static readonly NIP_OTHER = 'nipOther';
  static readonly VATUE = 'vatue';
  static readonly NIPPESEL = 'nippesel';
  static readonly NIP_LUB_PUSTE = 'niplubpuste';
  static readonly PESEL = 'pesel';
  static readonly REGON = 'regon';
  static readonly KRS = 'krs';
  static readonly NR_ID_PODATNIKA_ZAGR = 'nrIdPodatnikaZagr';
  static readonly BDO = 'BDO';
  static readonly NRPFRON = 'nrpfron';
  static readonly KODZUS = 'kodzus';
  static readonly KOD_NFZ = 'kodnfz';
  static readonly PKD = 'pkd';
  static readonly PKD_OPIS = 'pkdopis';
  static readonly LISTA_PKD = 'listaPKD';
  static readonly NRDOKOS = 'nrdokos';
  static readonly NRPASZPORT = 'nrpaszport';
  static readonly NRPRAWOJAZDY = 'nrprawojazdy';
  static readonly NRKARTYPOBYTU = 'nrkartypobytu';

  static readonly IMIE = 'imie';
  static readonly NAZWISKO = 'nazwisko';
  static readonly NAZWA = 'nazwa';
  static readonly STANOWISKO = 'stanowisko';
  static readonly MAIL = 'mail';
  static readonly TELEFON = 'tel';
  static readonly WWW = 'www';
  static readonly PASSWORD = 'password';
  static readonly OBYW = 'obyw';
  static readonly STAN_CYWILNY = 'stan_cywilny';
  static readonly AKTOWKA = 'aktowka';

  static readonly ULICA = 'ulica';
  static readonly NR_DOMU = 'nrDomu';
  static readonly NR_LOKALU = 'nrlokalu';
  static readonly MIEJSCOWOSC = 'miejsc';
  static readonly KOD_POCZTOWY = 'kod';
  static readonly KOD_POCZTOWY_ZAGR = 'kodPocztowyZagr';
  static readonly POCZTA = 'poczta';
  static readonly GMINA = 'gmi';
  static readonly POWIAT = 'pow';
  static readonly WOJEWODZTWO = 'woj';
  static readonly KRAJ = 'kraj';
  static readonly KRAJ_TRAVELO = 'kraj_travelo';
  static readonly META_MIEJSC_WYPELNIENIA = 'meta_miejsc_wypelnienia';

  static readonly US = 'us';
  static readonly SAD = 'sad';
  static readonly UZUS = 'uzus';
  static readonly UGMINY = 'ugminy';
  static readonly UCELNY = 'ucelny';
  static readonly ICELNA = 'izba_celna';
  static readonly STAROSTWO_POW = 'starostwo_pow';
  static readonly WYDZIAL_GOSPODARCZY = 'wydzgosp';
  static readonly KRUS = 'krus';

  static readonly NRKONTA = 'nrkonta';
  static readonly SWIFT = 'swift';
  static readonly BANK = 'bank';

  static readonly WALUTA = 'waluta';
  static readonly LISTA_WALUT = 'waluta';
  static readonly MIARA = 'miara';
  static readonly LISTA_VAT = 'lista_vat';
  static readonly LISTA_VAT_FAKTURA = 'lista_vat_faktura';
  static readonly LISTA_MARZA = 'lista_procedura_marza';
  static readonly LISTA_OKRES = 'przelew_podatkowy_typ_okresu';
  static readonly LISTA_SYMBOL_FORM = 'przelew_podatkowy_symbol_formularza_platnosci';
  static readonly RODZAJ_PRODUKCJI = 'rodzajProdukcji';
  static readonly SCALE_APP_LIST = 'scale_app_list';

  static readonly CBX = 'cbx';
  static readonly PRZEKRESL = 'przekresl';
  static readonly PODKRESL = 'podkresl';
  static readonly OSOBA_FIRMA = 'czyfirma';
  static readonly RADIO = 'radio';
  static readonly PRZEKRESL_RADIO = 'przekresl_radio';
  static readonly PODKRESL_RADIO = 'podkresl_radio';
  static readonly RPODATNIKA = 'rpodatnika';
  static readonly RADIO_GROUP = 'radio_group';
  static readonly LISTA = 'lista';
  static readonly LISTA_D = 'lista_d';
  static readonly PLEC = 'plec';
  static readonly RPODATNIKA_L = 'rpodatnikaL';

  static readonly T = 't';
  static readonly TEXT = 'text';
  static readonly ZWYKLY_INPUT = 'zwykly_input';

  static readonly MULTI = 'multi';
  static readonly MULTI_PRZELEW_TITLE = 'multi_title_2_lines';
  static readonly MULTI_PRZELEW_TITLE_CD = 'multi_title_2_lines_cd';
  static readonly MULTI_RODZAJ_DOKUMENTU = 'multi_rodzaj_dokumentu';
  static readonly MULTI_LISTA_RODZAJ_DOKUMENTU = 'multi_listaRodzajDokumentu';
  static readonly MULTI_DOKUMENT_WYDANY_PRZEZ = 'multi_dokument_wydany_przez';

  static readonly IMG = 'img';
  static readonly HEADER = 'header';
  static readonly HEADER_FIELD = 'header_field';
  static readonly SEPARATOR = 'sep';
  static readonly LABEL = 'label';
  static readonly DISPLAY_LABEL = 'dl';
  static readonly TYLKO_TEXT = 'tylko_tekst';
  static readonly FOOTER = 'footer';
  static readonly REPEAT = 'repeat';
  static readonly PAGENO = 'pageno';
  static readonly PAGES = 'pages';
  static readonly BUTTON = 'but';
  static readonly ZELVO_BUTTON = 'zelvobut';

  /** The lists that back fields, by type and by field name: every field of a type shares one. */
  static readonly PROVIDERS_CACHE: Record<string, SimpleCollection> = Object.create(null);
  static readonly PROVIDERS_BY_FIELD_CACHE: Record<string, SimpleCollection> = Object.create(null);
  /** The shared definitions of `FieldTypesUtil`. */
  static readonly DEF_CACHE: Record<string, FieldDescription> = Object.create(null);
  /** Labels by field name and by type, gathered when one is first asked for and the field models are there. */
  static FIELD_LABELS: Record<string, string> | null = null;

  /** Called at start with the other registries; nothing is needed here. */
  static init(): void {}

  static typeNumber(type?: string | null): boolean {
    return NUMBERS.includes(type);
  }

  /** Whether a number field takes whole numbers only. */
  static typeNumberInteger(def: FieldDescription): boolean {
    if (def.edek_value === 'Rok') return true;
    if (leadingInteger(def.format) > 0) return false;
    return WHOLE_NUMBERS.includes(def.type) || def.format === FieldFormats.FORMAT_KWOTA_ZAOKR_1_ZL;
  }

  static typeDate(type?: string | null): boolean {
    return DATES.includes(type);
  }

  static typeList(type?: string | null): boolean {
    return LISTS.includes(type);
  }

  static typeCheckbox(type?: string | null): boolean {
    return CHECK_BOXES.includes(type);
  }

  /** Whether the field is one option of a group. */
  static typeRadio(def: FieldDescription): boolean {
    return RADIOS.includes(def.type) || def.field === Fields.NIPx || def.field === Fields.PESELx;
  }

  static typeButton(def: FieldDescription): boolean {
    return def.type === FieldTypes.BUTTON || def.type === FieldTypes.ZELVO_BUTTON;
  }

  /** Whether the field's value is computed; `includeSum` counts a sum of amounts, whose parts are typed. */
  static typeFun(def: FieldDescription | null | undefined, includeSum = true): boolean {
    if (!def) return false;
    const isConvertedToNothing = !def.default_value && typeof def.valid_default_value === 'string';
    if (isConvertedToNothing) return false;
    return COMPUTED.includes(def.type) || (includeSum && def.type === FieldTypes.FUN_SUMA_KWOTY) || def.field === Fields.FUN;
  }

  /** Whether the type is that of an office. */
  static isUrzadField(type?: string | null): boolean {
    return OFFICES.includes(type);
  }

  static isKodPocztowyField(type?: string | null): boolean {
    return type === FieldTypes.KOD_POCZTOWY || type === FieldTypes.KOD_POCZTOWY_ZAGR;
  }

  /** Whether the type knows the field's format. */
  static isSupportedFormat(def: FieldDescription): boolean {
    const { format, type } = def;
    if (!format) return true;
    if (UNUSED_FORMATS.includes(format)) {
      console.warn('FieldTypes.isSupportedFormat', 'format without use:', def.id, type, format);
      return true;
    }
    const hasNumber = leadingInteger(format) > 0;
    if (type === FieldTypes.T && hasNumber) {
      console.warn('FieldTypes.isSupportedFormat', 'invalid text format:', def.id, type, format);
      return true;
    }
    if (FieldTypes.typeNumber(type) && hasNumber) return true;
    return [...formatsOf(def), ...COMMON_FORMATS, ...FieldFormats.ADDITIONAL_FORMATS].includes(format);
  }

  /** The type that a computed field takes which only repeats another field. */
  static typeCopy(def: FieldDescription): string {
    const type = def.type ?? '';
    if (def.format === FieldFormats.FORMAT_MULTILINE_FUNCTION || COPIED_AS_THEY_ARE.includes(type)) return type;
    if (type === FieldTypes.FUN_SUMA_KWOTY) return FieldTypes.KWOTA;
    if (type === FieldTypes.MULTI) {
      if (!def.field) return type;
      if (def.field === FieldTypes.MULTI_LISTA_RODZAJ_DOKUMENTU) return FieldTypes.FUN;
    }
    return FieldTypes.ZWYKLY_INPUT;
  }

  /** The field name that such a copy takes. */
  static fieldCopy(def: FieldDescription): string {
    return def.field === FieldTypes.MULTI_LISTA_RODZAJ_DOKUMENTU ? def.field : Fields.FUN;
  }

  /** The dictionary that backs a field type, perhaps still loading, or null. */
  static getDataProviderByType(type?: string | null): SimpleCollection | null {
    if (!type) return null;
    if (type === FieldTypes.AKTOWKA) return FieldTypes.getAktowkaProvider();
    const dictionary = TYPE_DICTIONARIES.get(type);
    if (!dictionary) return null;
    return (FieldTypes.PROVIDERS_CACHE[type] ??= CommonCollections.instance[dictionary]);
  }

  /** The dictionary or list that backs a field name, or null. */
  static getDataProviderByField(name?: string | null): SimpleCollection | null {
    if (!name) return null;
    const cache = FieldTypes.PROVIDERS_BY_FIELD_CACHE;
    const dictionary = FIELD_DICTIONARIES.get(name);
    if (dictionary) return (cache[name] ??= CommonCollections.instance[dictionary]);
    const list = FIELD_LISTS.get(name);
    return list ? (cache[name] ??= new SimpleCollection(list.getDataProvider())) : null;
  }

  /** The taxpayers of the saved returns; the list fills while it is already in use. */
  static getAktowkaProvider(): SimpleCollection {
    const cached = FieldTypes.PROVIDERS_CACHE[FieldTypes.AKTOWKA];
    if (cached) return cached;
    const aktowka = new SimpleCollection();
    AppController.handleAction(new LoadAktowkaActionVO().assign({ aktowka }));
    return (FieldTypes.PROVIDERS_CACHE[FieldTypes.AKTOWKA] = aktowka);
  }

  /** Has the next question for the type's list answered anew. */
  static clearDataProviderCache(type: string): void {
    delete FieldTypes.PROVIDERS_CACHE[type];
  }

  /** The label of a field: its own, or with the flags its description or its prompt, else that of what it holds. */
  static fieldLabel(def: FieldDescription | null | undefined, useDesc = false, usePrompt = false): string {
    if (!def) return '';
    if (useDesc) {
      if (def.desc) return def.desc.split('#')[0];
    } else {
      if (usePrompt && def.prompt) return def.prompt;
      // After a "#" come the labels of the field's parts.
      if (def.label) return def.label.includes('#') ? def.label.split('#')[0].split('|')[0] : def.label;
    }
    return def.slabel || FieldTypes.fieldLabelByField(def.field || def.type) || '';
  }

  /** The label of a field name or type; empty while the field models are not loaded. */
  static fieldLabelByField(name?: string | null): string | undefined {
    const models: SimpleCollection<FieldModel> | null | undefined = ZelvoModel.instance?.modelsCSV;
    if (!FieldTypes.FIELD_LABELS && models) {
      FieldTypes.FIELD_LABELS = Object.create(null) as Record<string, string>;
      for (const model of models.source) {
        const label = model.getFormattedLabel();
        if (model.id && label) FieldTypes.FIELD_LABELS[model.id] = label;
      }
    }
    return FieldTypes.FIELD_LABELS ? FieldTypes.FIELD_LABELS[name ?? ''] : '';
  }

  /** A list whose items have the values as id and title. */
  static getSimpleColFromArray(values: readonly (string | number)[]): SimpleCollection {
    return new SimpleCollection(values.map((value) => ({ id: value, title: value })));
  }
}

type Types = readonly (string | null | undefined)[];

const NUMBERS: Types = [
  FieldTypes.INT,
  FieldTypes.KWOTA,
  FieldTypes.KWOTA_0,
  FieldTypes.DECIMAL,
  FieldTypes.KWOTA_1_MIEJSC,
  FieldTypes.KWOTA_6_MIEJSC,
  FieldTypes.KWOTA_4_MIEJSC,
  FieldTypes.FUN_SUMA_KWOTY,
  FieldTypes.FUN_KWOTA,
  FieldTypes.FUN_KWOTA_0,
  FieldTypes.FUNI,
  FieldTypes.FUND,
];
const WHOLE_NUMBERS: Types = [FieldTypes.INT, FieldTypes.KWOTA_0, FieldTypes.FUN_KWOTA_0];
const DATES: Types = [
  FieldTypes.DATA,
  FieldTypes.DATA_URODZENIA,
  FieldTypes.META_DATA_WYPELNIENIA,
  FieldTypes.FUN_DATA,
  FieldTypes.ZELVO_DATA_URODZENIA,
];
const LISTS: Types = [FieldTypes.LISTA, FieldTypes.LISTA_D, FieldTypes.PLEC, FieldTypes.RPODATNIKA_L, FieldTypes.LISTA_VAT];
const CHECK_BOXES: Types = [FieldTypes.PRZEKRESL, FieldTypes.CBX, FieldTypes.PODKRESL];
const RADIOS: Types = [FieldTypes.RADIO, FieldTypes.PRZEKRESL_RADIO, FieldTypes.PODKRESL_RADIO, FieldTypes.RPODATNIKA];
const COMPUTED: Types = [
  FieldTypes.OPP_KRS,
  FieldTypes.OPP_CEL,
  FieldTypes.FUN_CBX,
  FieldTypes.FUN,
  FieldTypes.FUN_STRING,
  FieldTypes.FUN_KWOTA,
  FieldTypes.FUN_KWOTA_0,
  FieldTypes.FUNI,
  FieldTypes.FUND,
  FieldTypes.FUN_DATA,
  FieldTypes.FUN_VAT,
];
const OFFICES: Types = [
  FieldTypes.US,
  FieldTypes.SAD,
  FieldTypes.UZUS,
  FieldTypes.UGMINY,
  FieldTypes.UCELNY,
  FieldTypes.ICELNA,
  FieldTypes.STAROSTWO_POW,
  FieldTypes.WYDZIAL_GOSPODARCZY,
  FieldTypes.KRUS,
];
const COPIED_AS_THEY_ARE: Types = [
  FieldTypes.INT,
  FieldTypes.KWOTA,
  FieldTypes.KWOTA_0,
  FieldTypes.KWOTA_1_MIEJSC,
  FieldTypes.KWOTA_6_MIEJSC,
  FieldTypes.KWOTA_4_MIEJSC,
  FieldTypes.DECIMAL,
  FieldTypes.FUN_KWOTA,
  FieldTypes.FUN_KWOTA_0,
  FieldTypes.FUNI,
  FieldTypes.FUND,
  FieldTypes.FUN_DATA,
  FieldTypes.CBX,
  FieldTypes.DATA,
  FieldTypes.DATA_URODZENIA,
  FieldTypes.ZELVO_DATA_URODZENIA,
  FieldTypes.META_DATA_WYPELNIENIA,
  FieldTypes.PODKRESL,
  FieldTypes.PODKRESL_RADIO,
  FieldTypes.PRZEKRESL,
  FieldTypes.PRZEKRESL_RADIO,
  FieldTypes.RADIO,
  FieldTypes.RPODATNIKA,
  FieldTypes.KRAJ,
  FieldTypes.FUN,
];

const TYPE_DICTIONARIES = new Map<string, keyof CommonCollections>([
  [FieldTypes.MIEJSCOWOSC, 'defMiejscowosci'],
  [FieldTypes.META_MIEJSC_WYPELNIENIA, 'defMiejscowosci'],
  [FieldTypes.POCZTA, 'defMiejscowosci'],
  [FieldTypes.RODZAJ_PRODUKCJI, 'defRodzajProdukcji'],
  [FieldTypes.GMINA, 'defGminy'],
  [FieldTypes.WOJEWODZTWO, 'defWojewodztwa'],
  [FieldTypes.POWIAT, 'defPowiaty'],
  [FieldTypes.KRAJ, 'defKraje'],
  [FieldTypes.US, 'defUrzedySkarbowe'],
  [FieldTypes.LISTA_PKD, 'defListaPKD'],
  [FieldTypes.SAD, 'defSady'],
  [FieldTypes.WYDZIAL_GOSPODARCZY, 'defWydzialyGospodarcze'],
  [FieldTypes.UGMINY, 'defUrzedyGmin'],
  [FieldTypes.ICELNA, 'defIzbyCelne'],
  [FieldTypes.KRUS, 'defKRUS'],
  [FieldTypes.UZUS, 'defUrzedyZUS'],
  [FieldTypes.UCELNY, 'defUrzedyCelne'],
  [FieldTypes.STAROSTWO_POW, 'defStarostwa'],
  [FieldTypes.WALUTA, 'defWaluty'],
  [FieldTypes.MIARA, 'defMiary'],
  [FieldTypes.KRAJ_TRAVELO, 'defKrajeTravelo'],
  [FieldTypes.OBYW, 'defObywatelstwo'],
  [FieldTypes.BANK, 'defBanki'],
  [FieldTypes.STAN_CYWILNY, 'defStanCywilny'],
]);

const FIELD_DICTIONARIES = new Map<string, keyof CommonCollections>([
  [Fields.KOD_URZEDU, 'defUrzedySkarbowe'],
  [Fields.KOD_URZEDU_VAT, 'defUrzedySkarbowe'],
  [Fields.KOD_KRAJU, 'defKraje'],
  [Fields.KOD_KRAJU_ID_PODATNIKA_ZAGR, 'defKraje'],
  [Fields.KRAJ_URODZENIA, 'defKraje'],
  [Fields.KRAJ_DZIAL, 'defKraje'],
  [Fields.KRAJ_KOR, 'defKraje'],
  [Fields.KRAJ_MELD, 'defKraje'],
]);

/** Choices numbered from 1. */
const choices = (...titles: string[]) => ({
  getDataProvider: () => titles.map((title, index) => ({ id: index + 1, title })),
});
const FormaOpodatkowaniaTypes = choices('Na zasadach ogólnych', 'Podatek liniowy', 'Ryczałt', 'Karta podatkowa');
const UbezpieczenieSpoleczneTypes = choices('Ulga na start', 'Składka preferencyjna', 'Brak ulg');
const SkladkaChorobowaTypes = choices('TAK', 'NIE');
const PodatnikVatTypes = choices('TAK', 'NIE');

const FIELD_LISTS = new Map<string, { getDataProvider(): { id: number; title: string }[] }>([
  [Fields.RODZAJ_PODATNIKA, RodzajPodatnikaTypes],
  [Fields.CZY_FIRMA, DBPersonCompanyTypes],
  [Fields.CZY_PESEL, IdentyfikatorPodatkowyTypes],
  [Fields.CZY_CHOROBOWE, SkladkaChorobowaTypes],
  [Fields.FORMA_OPODATKOWANIA, FormaOpodatkowaniaTypes],
  [Fields.CZY_PODATNIK_VAT, PodatnikVatTypes],
  [Fields.UBEZPIECZENIE_SPOLECZNE, UbezpieczenieSpoleczneTypes],
]);

/** Formats that definitions still name and nobody reads. */
const UNUSED_FORMATS = ['firma', 'lp:25'];
/** Formats that every type knows. */
const COMMON_FORMATS: readonly string[] = [
  FieldFormats.FORMAT_PRZEKRESLENIE_PUSTE,
  FieldFormats.FORMAT_PRZEKRESLENIE,
  FieldFormats.FORMAT_BEZ_POGRUBIENIA,
  FieldFormats.FORMAT_BEZ_PRZEKRESLENIA,
  FieldFormats.FORMAT_MULTILINE_FUNCTION,
  FieldFormats.FORMAT_DO_PRAWEJ,
  FieldFormats.FORMAT_WSZYSTKIE_WIELKIE,
  FieldFormats.FORMAT_POKAZ_WARTOSC,
  FieldFormats.FORMAT_POKAZ_WARTOSC_EDEKL,
  FieldFormats.FORMAT_PIERWSZA_WIELKA,
  FieldFormats.FORMAT_BEZ_WALIDACJI,
  FieldFormats.FORMAT_TYLKOPIT,
  FieldFormats.FORMAT_ROTATE270,
  FieldFormats.FORMAT_BRUTTO_VAT_VAT_NETTO,
  FieldFormats.FORMAT_NIP_POLSKI,
];

/** The formats of a type's own. */
function formatsOf(def: FieldDescription): readonly string[] {
  const { type } = def;
  if (FieldTypes.typeNumber(type)) {
    return [
      FieldFormats.FORMAT_POSITIVE,
      FieldFormats.FORMAT_KWOTA_ZAOKR_1_ZL,
      FieldFormats.FORMAT_ZUS,
      FieldFormats.FORMAT_ZERO,
      FieldFormats.FORMAT_ZERO_REQUIRED,
      FieldFormats.FORMAT_ZERO_EDEKL,
    ];
  }
  if (FieldTypes.typeDate(type)) return [FieldFormats.FORMAT_DATE_ZUS, ...FieldFormats.DEFAULT_DATE_FORMATS];
  if (FieldTypes.isUrzadField(type)) {
    return [FieldFormats.FORMAT_ZADRESEM, FieldFormats.FORMAT_BEZ_ADRESU, FieldFormats.FORMAT_ZADRESEM_MULTI];
  }
  if (FieldTypes.typeButton(def)) return [FieldFormats.FORMAT_BUTTON_JS];
  if (FieldTypes.typeCheckbox(type)) return [FieldFormats.FORMAT_CBX_LABEL];
  switch (type) {
    case FieldTypes.KRAJ:
      return [FieldFormats.FORMAT_KRAJ, FieldFormats.FORMAT_KOD_KRAJU, FieldFormats.FORMAT_KOD_NAZWA_KRAJU];
    case FieldTypes.REGON:
      return [FieldFormats.FORMAT_WYPELNIJ_ZERAMI];
    case FieldTypes.LISTA_D:
    case FieldTypes.LISTA:
    case FieldTypes.GMINA:
      return [FieldFormats.FORMAT_DOWOLNY_TEKST];
    case FieldTypes.PLEC:
      return [FieldFormats.FORMAT_PLEC_LISTA];
    case FieldTypes.RADIO:
    case FieldTypes.RADIO_GROUP:
      return [FieldFormats.FORMAT_PLEC_RADIO];
    case FieldTypes.GODZINA_MINUTA:
      return [FieldFormats.FORMAT_TIME];
    default:
      return [];
  }
}

/** The whole number at the start of a text, or NaN. */
function leadingInteger(text?: string | null): number {
  return Number.parseInt(text ?? '', 10);
}
