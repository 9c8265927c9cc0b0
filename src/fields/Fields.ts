/**
 * The names of taxpayer data that a field may hold, as definitions write them; many are members of the person and company
 * record. Addresses come in four sets: main, correspondence ("Kor"), business ("Dzial") and registered ("Zameldowanie").
 */
export class Fields {
  static readonly NAZWISKO = 'nazwisko';
  static readonly NAZWISKO1 = 'nazwisko1';
  static readonly NAZWISKO2 = 'nazwisko2';
  static readonly PIERW_IMIE = 'pierwszeImie';
  static readonly DRUGIE_IMIE = 'drugieImie';
  static readonly IMIE_OJCA = 'imieOjca';
  static readonly IMIE_MATKI = 'imieMatki';
  static readonly DATA_URODZ = 'dataUrodzenia';
  static readonly MIEJSCE_URODZENIA = 'miejsceUrodzenia';
  static readonly KRAJ_URODZENIA = 'KrajUrodzenia';
  static readonly KOD_KRAJU_URODZENIA = 'KrajUrodzenia';
  static readonly OBYWATELSTWO = 'obywatelstwo';
  static readonly ZAWOD = 'zawod';
  static readonly NAZWA = 'nazwa';
  static readonly NAZWA_PELNA = 'nazwaPelna';
  static readonly ID_FIRMY = 'idFirmy';
  static readonly ID_PRACOWNIKA = 'idPP';

  static readonly NIP = 'NIP';
  static readonly VATUE = 'VATUE';
  static readonly NIP_OTHER = 'NIPOTHER';
  static readonly PESEL = 'PESEL';
  static readonly PESEL_BEZ_PRZELICZENIA = 'PESEL_BEZ_PRZELICZENIA';
  static readonly NIPPESEL = 'NIPPESEL';
  static readonly NIPx = 'NIPx';
  static readonly PESELx = 'PESELx';
  static readonly NIP_LUB_PUSTE = 'NIP_LUB_PUSTE';
  static readonly NR_ID_PODATNIKA_ZAGR = 'nrIdPodatnikaZagr';
  static readonly KOD_KRAJU_ID_PODATNIKA_ZAGR = 'krajIdPodatnikaZagr';
  static readonly REGON = 'REGON';
  static readonly KRS = 'KRS';
  static readonly BDO = 'BDO';
  static readonly RODZAJ_PODATNIKA = 'RodzajPodatnika';
  static readonly CZY_FIRMA = 'czyFirma';
  static readonly CZY_PESEL = 'czyPESEL';
  static readonly CZY_PLATNIK_VAT_UE = 'czyPlatnikVatUE';

  static readonly ULICA = 'Ulica';
  static readonly NR_DOMU = 'NrDomu';
  static readonly NR_LOKALU = 'NrLokalu';
  static readonly MIEJSCOWOSC = 'Miejscowosc';
  static readonly KOD_POCZT = 'KodPocztowy';
  static readonly POCZTA = 'Poczta';
  static readonly GMINA = 'Gmina';
  static readonly POWIAT = 'Powiat';
  static readonly WOJEWODZTWO = 'Wojewodztwo';
  static readonly KOD_KRAJU = 'KodKraju';
  static readonly HIDDEN_FIELD_POCZTA = 'HIDDEN_FIELD_POCZTA';

  static readonly ULICA_KOR = 'UlicaKor';
  static readonly NR_DOMU_KOR = 'NrDomuKor';
  static readonly NR_LOKALU_KOR = 'NrLokaluKor';
  static readonly MIEJSCOWOSC_KOR = 'MiejscowoscKor';
  static readonly KOD_POCZT_KOR = 'KodPocztowyKor';
  static readonly POCZTA_KOR = 'PocztaKor';
  static readonly KRAJ_KOR = 'KrajKor';
  static readonly WOJEWODZTWO_KOR = 'WojewodztwoKor';
  static readonly POWIAT_KOR = 'PowiatKor';
  static readonly GMINA_KOR = 'GminaKor';

  static readonly ULICA_DZIAL = 'UlicaDzial';
  static readonly NR_DOMU_DZIAL = 'NrDomuDzial';
  static readonly NR_LOKALU_DZIAL = 'NrLokaluDzial';
  static readonly MIEJSCOWOSC_DZIAL = 'MiejscowoscDzial';
  static readonly KOD_POCZT_DZIAL = 'KodPocztowyDzial';
  static readonly KRAJ_DZIAL = 'KodKrajuDzial';
  static readonly POCZTA_DZIAL = 'PocztaDzial';
  static readonly WOJEWODZTWO_DZIAL = 'WojewodztwoDzial';
  static readonly POWIAT_DZIAL = 'PowiatDzial';
  static readonly GMINA_DZIAL = 'GminaDzial';
  static readonly DATA_ROZPOCZECIA_DZIAL = 'dataRozpoczeciaDzial';

  static readonly ULICA_MELD = 'UlicaZameldowanie';
  static readonly NR_DOMU_MELD = 'NrDomuZameldowanie';
  static readonly NR_LOKALU_MELD = 'NrLokaluZameldowanie';
  static readonly MIEJSCOWOSC_MELD = 'MiejscowoscZameldowanie';
  static readonly KOD_POCZT_MELD = 'KodPocztowyZameldowanie';
  static readonly POCZTA_MELD = 'PocztaZameldowanie';
  static readonly KRAJ_MELD = 'krajZameldowanie';
  static readonly WOJEWODZTWO_MELD = 'WojewodztwoZameldowanie';
  static readonly POWIAT_MELD = 'PowiatZameldowanie';
  static readonly GMINA_MELD = 'GminaZameldowanie';

  static readonly TELEFON = 'Telefon';
  static readonly FAKS = 'Faks';
  static readonly MAIL = 'Mail';
  static readonly RACHUNEK = 'Rachunek';
  static readonly NAZWA_BANKU = 'NazwaBanku';
  static readonly RACHUNEK_SPLIT_PAYMENT = 'RachunekSplitPayment';
  static readonly NAZWA_BANKU_SPLIT_PAYMENT = 'NazwaBankuSplitPayment';
  static readonly SKRZYNKA_PODAWCZA = 'SkrzynkaPodawcza';

  static readonly NAZWISKO_PRZEDST = 'nazwiskoPrzedst';
  static readonly IMIE_PRZEDST = 'pierwszeImiePrzedst';
  static readonly MAIL_PRZEDST = 'mailPrzedst';
  static readonly TELEFON_PRZEDST = 'telefonPrzedst';

  static readonly DO_NUMER = 'DONumer';
  static readonly DO_WYDANY_PRZEZ = 'DOWydanyPrzez';
  static readonly DOWOD_OSOB_WAZNOSC = 'DowodOsobistyWaznyDo';
  static readonly PASZPORT_NUMER = 'PaszportNumer';
  static readonly PASZPORT_WYDANY_PRZEZ = 'PaszportWydanyPrzez';
  static readonly PASZPORT_WAZNOSC = 'PaszportWaznyDo';
  static readonly PASZPORT_WYDANIE = 'PaszportDataWydania';
  static readonly PRAWO_JAZDY_NUMER = 'PrawoJazdyNumer';
  static readonly PRAWO_JAZDY_WYDANY_PRZEZ = 'PrawoJazdyWydanyPrzez';
  static readonly PRAWO_JAZDY_WAZNOSC = 'PrawoJazdyWaznyDo';
  static readonly PRAWO_JAZDY_WYDANIE = 'PrawoJazdyDataWydania';
  static readonly KARTA_POBYTU = 'KartaPobytu';

  static readonly URZAD_GMINY = 'UrzadGminy';
  static readonly URZAD_KRUS = 'OddzialKRUS';
  static readonly KOD_URZEDU = 'KodUrzedu';
  static readonly KOD_URZEDU_VAT = 'KodUrzeduVAT';
  static readonly URZAD_CELNY = 'UrzadCelny';
  static readonly URZAD_SAD = 'Sad';
  static readonly URZAD_ZUS = 'OddzialZUS';
  static readonly STAROSTWO_POW = 'StarostwoPow';
  static readonly WydzialGospodarczy = 'WydzialGospodarczy';
  static readonly IZBA_CELNA = 'izbaCelna';

  static readonly MULTI = 'multi';
  static readonly MULTI_PESEL_DATA = 'multi_pesel_data';
  static readonly URZAD_MIASTA_LUB_STAROSTWO = 'multi_urzad_miasta_lub_starostwo';
  static readonly MULTI_ZUS_RODZAJ_DOKUMENTU = 'multi_zus_rodzaj_dokumentu';
  static readonly MULTI_RODZAJ_DOKUMENTU = 'multi_rodzaj_dokumentu';
  static readonly MULTI_NUMER_DOKUMENTU = 'multi_numer_dokumentu';
  static readonly MULTI_LISTA_RODZAJ_DOKUMENTU = 'multi_listaRodzajDokumentu';
  static readonly MULTI_LISTA_NUMER_DOKUMENTU = 'multi_listaNumerDokumentu';
  static readonly MULTI_DOKUMENT_WYDANY_PRZEZ = 'multi_dokument_wydany_przez';
  static readonly MULTI_NAZWA_NAZWISKO_IMIE_OSFIRM = 'multi_nazwa_imie_drugie_imie_osfirm';
  static readonly MULTI_NAZWA_NAZWISKO_IMIE_RPODATNIKA = 'multi_nazwa_nazwisko_imie_rpodatnika';
  static readonly MULTI_NAZWA_SKROCONA_NAZWISKO_IMIE = 'multi_nazwa_skrocona_nazwisko_imie';
  static readonly MULTI_NAZWA_SKROCONA_IMIE_DRUGIE_IMIE = 'multi_nazwa_skrocona_imie_drugie_imie';
  static readonly MULTI_NAZWA_VAT7 = 'multi_nazwa_vat7';
  static readonly MULTI_REGON_PESEL = 'multi_regon_pesel';

  static readonly PRZELEW_PODATKOWY_RODZAJ_IDENT = 'przelew_podatkowy_rodzaj_identyfikatora';
  static readonly PRZELEW_ZUS_RODZAJ_IDENT = 'przelew_zus_rodzaj_identyfikatora';

  static readonly LISTA_PRODUKTOW = 'listaProduktow';
  static readonly SZABLONY_DOKUMENTOW = 'szablonyDokumentow';
  static readonly FORMA_PLATNOSCI_FAKTURY = 'formaPatnosciFaktury';
  static readonly LISTA_DOKUMENTOW = 'lista_dokumentow';
  static readonly LISTA_FAKTUR_ZALICZKOWYCH = 'listaFakturZaliczkowych';
  static readonly DODATKOWE_DANE_NA_FAKTURZE = 'DodatkoweDaneNaFakturze';
  static readonly OKRES_NUMERACJI_FAKTURY = 'okresNumeracji';

  static readonly CZY_CHOROBOWE = 'Chorobowe';
  static readonly FORMA_OPODATKOWANIA = 'formaOpodatkowania';
  static readonly CZY_PODATNIK_VAT = 'PodatnikVAT';
  static readonly UBEZPIECZENIE_SPOLECZNE = 'UbezpieczenieSpoleczne';
  static readonly UBEZP_PRZED_01_09_2011 = 'ubezpPrzedPierwWrzesnia2011';
  static readonly OPP_KWOTA = 'opp_kwota';

  static readonly FUN = 'fun';

  static isNumerDomu(name: string): boolean {
    return HOUSE_NUMBERS.includes(name);
  }

  static isNumerMieszkania(name: string): boolean {
    return FLAT_NUMBERS.includes(name);
  }

  static ulica(name: string): boolean {
    return STREETS.includes(name);
  }
}

const HOUSE_NUMBERS: readonly string[] = [Fields.NR_DOMU, Fields.NR_DOMU_DZIAL, Fields.NR_DOMU_KOR, Fields.NR_DOMU_MELD];
const FLAT_NUMBERS: readonly string[] = [Fields.NR_LOKALU, Fields.NR_LOKALU_DZIAL, Fields.NR_LOKALU_KOR, Fields.NR_LOKALU_MELD];
const STREETS: readonly string[] = [Fields.ULICA, Fields.ULICA_DZIAL, Fields.ULICA_KOR, Fields.ULICA_MELD];
