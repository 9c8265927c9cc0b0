import { installed } from './installation';

/**
 * What offers lead to, by installation: partners and the maker's other products. It is fetched with the offers, apart from
 * `deployment`, which every start needs. Names and numbers are neutral until an installation sets its own.
 */
export const offers = installed('offers', {
  /** Where visitors rate the maker; while this is empty, nobody is asked to. */
  reviews: '',

  /** Partner codes of the adverts. */
  campaigns: { invoices: 'zelvo-koniec', conversions: 'brisko-druk' },

  /** Where organisations collect money, and their pages there by KRS number. */
  crowdfunding: { portal: 'https://patroni.example', pages: {} as Record<string, string> },

  /** Claims back the tax that was paid abroad. */
  refundPartner: {
    name: 'Travelo sp.\u00a0z\u00a0o.o.',
    details:
      'z siedzibą w Warszawie przy ul. Przykładowej 2, 00-001 Warszawa, wpisaną do rejestru przedsiębiorców Krajowego Rejestru Sądowego pod numerem KRS 0000000000, NIP 000-000-00-00, o kapitale zakładowym 5000 zł',
    /** Marks the requests that the secure service hands on, 8 characters. */
    key: 'Rz4!kT8%',
  },
});
