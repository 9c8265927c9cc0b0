import { servicesAddress as here, installed, productionServers } from './installation';

/** The servers that one environment works with. */
export interface ServerSet {
  /** Product server: the whole base that relative request paths are appended to. */
  api: string;
  account: string;
  drive: string;
  /** Log server, without the path of its interface. */
  log: string;
}

/** Other environments have the same servers, unless an installation names some for them. */
const production: ServerSet = {
  api: `${here}/api`,
  account: `${here}/konto`,
  drive: `${here}/drive`,
  log: `${here}/log`,
  ...productionServers,
};

/**
 * Everything that differs by installation: addresses, host names, keys and codes. An installation changes nothing here: its
 * `settings.js` says what it has of its own. As it stands the application does its whole job against the services of one
 * address. Names under ".example" stand for sites that an installation names.
 */
export const deployment = installed('deployment', {
  /** Which servers a page works with follows from its host name. */
  servers: {
    /** Hosts of the production set; the phone app always takes it. */
    productionHosts: ['zelvo.example', 'www.zelvo.example'],
    production,
    test: production,
    development: production,
    /** Pages of any other host. */
    other: production,
  },

  /** Services that are the same in every environment. */
  secure: {
    /** Mail templates, consents, tickets, version file. */
    zelvo: `${here}/secure`,
    /** Form definitions and their pictures. */
    forms: `${here}/secure`,
    formsDevelopment: `${here}/secure`,
    /** The two relays to the tax administration's portal, asked in turn. */
    portalRelays: [`${here}/relay/1`, `${here}/relay/2`],
  },

  /** Services of the state and of the central bank. Production addresses are entered by an installation alone. */
  government: {
    gateway: `${here}/gateway`,
    gatewayTest: `${here}/gateway`,
    exchangeRates: `${here}/nbp`,
    /** Where the central bank shows its rates to people. */
    exchangeRatesPage: 'https://nbp.pl/statystyka-i-sprawozdawczosc/kursy/',
    vatWhiteList: `${here}/wl`,
    /** The tax administration's portal as texts name it. */
    portalName: 'podatki.gov.pl',
    /**
     * Namespaces of the official forms by symbol. The e-declaration of a form that has none here passes only the gateway of
     * this machine.
     */
    forms: {
      'PIT-39 (12)': 'http://crd.gov.pl/wzor/2022/10/21/11869/',
      'PCC-3 (6)': 'http://crd.gov.pl/wzor/2023/12/13/13064/',
      'ZAP-3 (6)': 'http://crd.gov.pl/wzor/2021/08/27/10848/',
    } as Record<string, string>,
  },

  /** Hands over the PIT-11 forms of employers, to visitors that come from there. */
  employersForms: { address: `${here}/dorvik`, name: 'dorvik.example' },

  /** The program on the user's computer that signs declarations and reads the prepared return. */
  assistant: {
    address: 'ws://127.0.0.1:17650',
    installer: `${here}/asystent/instaluj`,
    installerTest: `${here}/asystent/instaluj`,
  },

  /** Web sites that links lead to. */
  sites: {
    zelvo: here,
    /** The product's site as texts name it. */
    zelvoName: 'zelvo.example',
    forms: here,
    formsPublic: here,
    /** The forms product's site as texts and links name it. */
    formsName: 'brisko.example',
    /** Tells of audit files and of VAT. */
    jpk: here,
    /** Desktop programs. */
    downloads: here,
    publisher: 'https://olvar.example',
    publisherShop: 'https://sklep.olvar.example',
    accounting: 'https://pelido.example',
    /** The sites of the product and of the forms have the calculators that the menu names. */
    hasCalculators: false,
    /** Online payment of taxes. */
    taxPayments: here,
  },

  /** The editions for invoices: their demonstration, and help on the national invoice system, there and elsewhere. */
  invoicing: {
    demo: 'https://demo.brisko.example',
    help: 'https://pomoc.brisko.example/ksef',
    helpElsewhere: `${here}/pomoc/ksef`,
  },

  /** Social pages and the application's id there. What has no address is not offered. */
  social: {
    facebook: '',
    facebookAppId: '',
    /** The address of the picture beside a shared post. */
    sharePicture: '',
    twitter: '',
    googlePlus: '',
    /** Pages that post a link in the visitor's name. */
    facebookShare: '',
    twitterShare: '',
  },

  /** With these the service desk sees the user's screen: a browser extension, and the page that gives a code for it. */
  remoteHelp: { extension: 'https://remote.example/extension', support: 'https://remote.example/support' },

  /** Identities of the phone app in the stores. */
  stores: { ios: '', android: 'example.zelvo.mobi' },

  /** Partner codes that the product's own links carry. */
  partners: {
    base: 'zelvo',
    edition: 'zelvo',
    /** Beginnings of the codes that the charity's editions carry: two of its parcel aid, the product's own, its education. */
    charityGroups: ['paczka', 'epaczka', 'zelvo', 'ed'],
    /** Of the adverts for e-invoices, on the start page and in the menu. */
    invoiceAdverts: { home: 'zelvo-start', menu: 'zelvo-menu' },
  },

  /** Public-benefit organisations that the product works with, by the KRS numbers of the list of organisations. */
  organisations: {
    /** Answers with the details of an organisation and with the organisations of a commune. */
    directory: `${here}/opp`,
    promoted: { krs: '9900000001', donations: 'https://opp01.example/darowizna' },
    /** The campaign that the standing purposes name. */
    campaign: 'https://ovira.example',
    association: {
      krs: '9900000002',
      name: 'Stowarzyszenie Brevia',
      programmes: ['Paczka', 'Edukacja'],
      /** Asks for a share of the tax. */
      campaignPage: 'https://brevia.example/podatek',
    },
    /** Choices of the year before that still hold. */
    keptFromLastYear: ['0000038254', '0000262774'],
  },

  /** The maker's own mailboxes: nobody may send in their name. */
  makerMailboxes: [
    'pomoc@zelvo.example',
    'biuro@zelvo.example',
    'pomoc@brisko.example',
    'biuro@brisko.example',
    'pomoc@kavel.example',
    'biuro@kavel.example',
  ],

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
    /** Signs the records sent to the log server, 32 hexadecimal digits. */
    logClientSecret: '4b0d6f5a9c1e47d28a37c6e2f8b91d50',
    /** Signs the questions about the consents of a mail address. */
    consents: 'Kp5^Vd1%Rb8-Zn3+Tj6',
    /** Signs the questions to the portal's relays, 7 characters. */
    portalRelay: 'Vq4!Tz9',
    /** Signs mails with a text of the sender's own, 27 characters. */
    ownMail: 'Gd3%Lw8&Xn5(Rj2)Hc7+Bf6^Ms1',
    /** Part of the token with which the prepared return is asked for, 32 characters. */
    preparedReturn: 'x4;Hq8!Nz2(Wf6)Tb9,Lc3:Ms7+Vr1=K',
  },

  /** The host, beside this computer, that automatic tests of forms may use. */
  testServer: '',

  /** Usage statistics: without a container no outside script is loaded. */
  analytics: { container: '', script: 'https://tags.example/start.js' },

  /** Survey of the forms product: without the address of its script none is loaded. */
  survey: { script: '', widget: '100000', key: 'b71f5d02-9a3b-4c6e-b2f4-7e19d3a6c058' },
});
