import { maker } from '#settings/maker';
import { productPage } from './productPage';

const SHARE_DESCRIPTION = 'Poszło! Wypełniłem PIT-a w „5 minut”! Skorzystałem z zelvo, polecam ;)';

const article = (name: string) => productPage(`pomoc/${name}`);

/** Sharing, the map of refunds, and the help articles that help links open. */
export const linkTexts = {
  shareTopic: 'Znasz najlepszy sposób na PIT-a 2023? Ja już tak!',
  shareDescription: SHARE_DESCRIPTION,
  shareDescriptionTW: SHARE_DESCRIPTION,
  sharePicture: productPage('images/share.png'),
  mapaZwrotowLink: productPage('urzedy-skarbowe'),
  mapaZwrotowClaim:
    'Szacowana data zwrotu podatku została obliczona na podstawie czasu oczekiwania podanego przez 24 940 osób, które wzięły udział w ubiegłorocznej ankiecie o zwrotach. Data ma charakter wyłącznie statystyczny i nie jest dla użytkownika wiążąca w odniesieniu do zwrotów w roku 2018. ' +
    maker.name +
    ' nie ponosi odpowiedzialności za działania organów podatkowych, w szczególności za termin, w którym urząd skarbowy zleci przelew lub przekaz. Ostateczny termin zwrotu nadpłaty wynika wyłącznie z przepisów prawa i zależy między innymi od sposobu złożenia zeznania.',

  ulgaDlaMlodych: article('ulga-dla-mlodych'),
  ulgaDlaPrzyszlychEmerytow: article('ulga-dla-pracujacych-seniorow'),
  ulgaNaPowrot: article('ulga-na-powrot'),
  linkUlgaProrodzinna: article('ulga-na-dziecko'),
  linkUlgaDzieci4plus: article('ulga-dla-rodzin-4-plus'),
  linkPITWZ: article('pit-wz'),
  linkUlgaRehabilitacyjna: article('ulga-rehabilitacyjna'),
  linkDarowizny: article('darowizny'),
  linkUlgaInternetowa: article('ulga-internetowa'),
  linkUlgaAbolicyjna: article('ulga-abolicyjna'),
  linkUlgiIOdliczenia: article('ulgi-i-odliczenia'),
  linkTwojEpit: article('twoj-e-pit'),
  linkKosztyUmowaOPrace: article('koszty-uzyskania-przychodow'),
  linkPitDlaMlodych: article('zerowy-pit-dla-mlodych'),
  linkUlgaIKZE: article('ulga-ikze'),
  linkUlgaOdliczenieNabycieAkcji: article('ulga-na-nabycie-akcji'),
  linkUlgaTermomodernizacyjna: article('ulga-termomodernizacyjna'),
  linkRozliczenieKryptowalut: article('kryptowaluty'),
  linkRozliczenieStraty: article('rozliczenie-straty'),
  linkWiecejO1Procent: article('1-5-procent-podatku'),
  linkWiecejOPodatkach: productPage('kalkulatory-podatkowe/kwota-wolna-od-podatku/'),
  linkWspolneRozliczenieMalzonkow: productPage('wspolne-rozliczenie-malzonkow-pit/'),
  linkSamotnieWychowanieDzieci: productPage('ulgi-odliczenia/ulga-dla-samotnych-rodzicow/'),
  linkPIT11: article('pit-11'),
  linkSkladkiZus: article('skladki-zus'),
  linkIPBOX: article('ip-box'),
  linkPIT39: article('pit-39'),
  linkKonwencjaMLI: article('konwencja-mli'),
  Abolicyjna: `<a href='https://${maker.site}' target='_blank' rel='noopener noreferrer'>O uldze ...</a>`,
};
