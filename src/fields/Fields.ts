/**
 * The names of taxpayer data that a field may hold, as definitions write them; many are members of the person and company
 * record. Addresses come in four sets: main, correspondence ("Kor"), business ("Dzial") and registered ("Zameldowanie").
 */
export class Fields {
  static readonly NAZWISKO = 'nazwisko';
  static readonly PIERW_IMIE = 'pierwszeImie';
  static readonly DATA_URODZ = 'dataUrodzenia';
  static readonly KRAJ_URODZENIA = 'KrajUrodzenia';

  static readonly NIP = 'NIP';
  static readonly PESEL = 'PESEL';
  static readonly NIPPESEL = 'NIPPESEL';
  static readonly NIPx = 'NIPx';
  static readonly PESELx = 'PESELx';
  static readonly KOD_KRAJU_ID_PODATNIKA_ZAGR = 'krajIdPodatnikaZagr';
  static readonly REGON = 'REGON';
  static readonly KRS = 'KRS';
  static readonly RODZAJ_PODATNIKA = 'RodzajPodatnika';
  static readonly CZY_FIRMA = 'czyFirma';
  static readonly CZY_PESEL = 'czyPESEL';

  static readonly KOD_POCZT = 'KodPocztowy';
  static readonly KOD_KRAJU = 'KodKraju';

  static readonly KRAJ_KOR = 'KrajKor';

  static readonly KRAJ_DZIAL = 'KodKrajuDzial';

  static readonly KRAJ_MELD = 'krajZameldowanie';

  static readonly DO_NUMER = 'DONumer';
  static readonly DO_WYDANY_PRZEZ = 'DOWydanyPrzez';
  static readonly PASZPORT_NUMER = 'PaszportNumer';
  static readonly PASZPORT_WYDANY_PRZEZ = 'PaszportWydanyPrzez';
  static readonly PRAWO_JAZDY_NUMER = 'PrawoJazdyNumer';
  static readonly PRAWO_JAZDY_WYDANY_PRZEZ = 'PrawoJazdyWydanyPrzez';
  static readonly KARTA_POBYTU = 'KartaPobytu';

  static readonly KOD_URZEDU = 'KodUrzedu';
  static readonly KOD_URZEDU_VAT = 'KodUrzeduVAT';

  static readonly MULTI_ZUS_RODZAJ_DOKUMENTU = 'multi_zus_rodzaj_dokumentu';
  static readonly MULTI_RODZAJ_DOKUMENTU = 'multi_rodzaj_dokumentu';
  static readonly MULTI_NUMER_DOKUMENTU = 'multi_numer_dokumentu';
  static readonly MULTI_LISTA_RODZAJ_DOKUMENTU = 'multi_listaRodzajDokumentu';
  static readonly MULTI_LISTA_NUMER_DOKUMENTU = 'multi_listaNumerDokumentu';
  static readonly MULTI_DOKUMENT_WYDANY_PRZEZ = 'multi_dokument_wydany_przez';
  static readonly MULTI_REGON_PESEL = 'multi_regon_pesel';

  static readonly PRZELEW_PODATKOWY_RODZAJ_IDENT = 'przelew_podatkowy_rodzaj_identyfikatora';
  static readonly PRZELEW_ZUS_RODZAJ_IDENT = 'przelew_zus_rodzaj_identyfikatora';

  static readonly FORMA_PLATNOSCI_FAKTURY = 'formaPatnosciFaktury';
  static readonly LISTA_DOKUMENTOW = 'lista_dokumentow';
  static readonly OKRES_NUMERACJI_FAKTURY = 'okresNumeracji';

  static readonly CZY_CHOROBOWE = 'Chorobowe';
  static readonly FORMA_OPODATKOWANIA = 'formaOpodatkowania';
  static readonly CZY_PODATNIK_VAT = 'PodatnikVAT';
  static readonly UBEZPIECZENIE_SPOLECZNE = 'UbezpieczenieSpoleczne';

  static readonly FUN = 'fun';
}
