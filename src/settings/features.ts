import { servicesAddress as here, installed } from './installation';

/**
 * What single features need, by installation. It is fetched with the first of them, apart from `deployment`, which every start
 * needs. Names and numbers are neutral until an installation sets its own.
 */
export const features = installed('features', {
  /** The two relays to the tax administration's portal, asked in turn. */
  portalRelays: [`${here}/relay/1`, `${here}/relay/2`],

  /** Hands over the PIT-11 forms of employers, to visitors that come from there. */
  employersForms: { address: `${here}/dorvik`, name: 'dorvik.example' },

  /** Where the central bank shows its rates to people. */
  exchangeRatesPage: 'https://nbp.pl/statystyka-i-sprawozdawczosc/kursy/',

  /** With these the service desk sees the user's screen: a browser extension, and the page that gives a code for it. */
  remoteHelp: { extension: 'https://remote.example/extension', support: 'https://remote.example/support' },

  /** Ends of e-mail addresses: mailboxes of the products, of the maker's staff and of its accounting partner. */
  mailDomains: {
    products: ['@zelvo.example', '@brisko.example'],
    staff: ['@kavel.example', '@pelido.example'],
    /** Declarations are not sent there by mail. */
    taxAdministration: ['mf.gov.pl', 'mofnet.gov.pl'],
    /** Documents that are mailed to a profile of the drive. */
    driveInbox: 'dysk.brisko.example',
  },
  serviceMailbox: 'serwis@kavel.example',

  /** Keys shared with servers and with data that are stored already: a changed one makes those unreadable. */
  keys: {
    /** Salt of the password under which drive records are enciphered. */
    driveSalt: 'Tq7#mVx2(Lp9-Rk4*Hs6^Wd8&Jn3)Fb5#Yc1-Ug0*Ze7(Nh2^Ka6&Xo9)Pi4-Sv8',
    /** Digest in the keys of the oldest drive records. */
    oldDriveKeyDigest: 'SHA-256' as 'SHA-1' | 'SHA-256',
    /** Pass phrase of form-definition packages, 32 letters and digits. */
    formPackages: 'f7Kq2mZx9Rt4Lw8Vb3Ns6Yh1Jd5Gc0Pa',
    /** Signs the questions to the portal's relays, 7 characters. */
    portalRelay: 'Vq4!Tz9',
    /** Signs mails with a text of the sender's own, 27 characters. */
    ownMail: 'Gd3%Lw8&Xn5(Rj2)Hc7+Bf6^Ms1',
    /** Part of the token with which the prepared return is asked for, 32 characters. */
    preparedReturn: 'x4;Hq8!Nz2(Wf6)Tb9,Lc3:Ms7+Vr1=K',
  },

  /** The host, beside this computer, that automatic tests of forms may use. */
  testServer: '',

  /** Where visitors rate the maker; while this is empty, nobody is asked to. */
  reviews: '',

  /** Partner codes of the adverts. */
  campaigns: { invoices: 'zelvo-koniec', conversions: 'brisko-druk' },

  /** Where organisations collect money, and their pages there by KRS number. */
  crowdfunding: { portal: 'https://patroni.example', pages: {} as Record<string, string> },

  /**
   * The https address of the publisher's script that tells who is logged in there, and its digest ("sha384-…"), which the browser
   * checks. While the address is empty, none is loaded.
   */
  publisherLogin: { script: '', integrity: '' },

  /** Claims back the tax that was paid abroad. */
  refundPartner: {
    name: 'Travelo sp.\u00a0z\u00a0o.o.',
    details:
      'z siedzibą w Warszawie przy ul. Przykładowej 2, 00-001 Warszawa, wpisaną do rejestru przedsiębiorców Krajowego Rejestru Sądowego pod numerem KRS 0000000000, NIP 000-000-00-00, o kapitale zakładowym 5000 zł',
    /** Marks the requests that the secure service hands on, 8 characters. */
    key: 'Rz4!kT8%',
  },
});
