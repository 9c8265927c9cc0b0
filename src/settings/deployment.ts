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
const production = productionServers<ServerSet>({
  api: `${here}/api`,
  account: `${here}/konto`,
  drive: `${here}/drive`,
  log: `${here}/log`,
});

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
  },

  /** Services of the state and of the central bank. Production addresses are entered by an installation alone. */
  government: {
    gateway: `${here}/gateway`,
    gatewayTest: `${here}/gateway`,
    exchangeRates: `${here}/nbp`,
    vatWhiteList: `${here}/wl`,
    /** The tax administration's portal as texts name it. */
    portalName: 'podatki.gov.pl',
  },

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

  /** Identities of the phone app in the stores. */
  stores: { ios: '', android: 'example.zelvo.mobi' },

  /** Partner codes that the product's own links carry. */
  partners: {
    base: 'zelvo',
    /** In the forms edition. */
    forms: 'brisko',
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

  /** In the catalogue of forms, the category of the company-management product. */
  lotwenCategory: '',

  /** The maker's own mailboxes: nobody may send in their name. */
  makerMailboxes: [
    'pomoc@zelvo.example',
    'biuro@zelvo.example',
    'pomoc@brisko.example',
    'biuro@brisko.example',
    'pomoc@kavel.example',
    'biuro@kavel.example',
  ],

  /** Keys shared with servers and with data that are stored already: a changed one makes those unreadable. */
  keys: {
    /** Signs the records sent to the log server, 32 hexadecimal digits. */
    logClientSecret: '4b0d6f5a9c1e47d28a37c6e2f8b91d50',
    /** Signs the questions about the consents of a mail address. */
    consents: 'Kp5^Vd1%Rb8-Zn3+Tj6',
  },

  /** Usage statistics: without a container no outside script is loaded. The forms edition may have its own. */
  analytics: { container: '', formsContainer: '', script: 'https://tags.example/start.js' },

  /** Survey of the forms product: without the address of its script none is loaded. */
  survey: { script: '', widget: '100000', key: 'b71f5d02-9a3b-4c6e-b2f4-7e19d3a6c058' },
});
