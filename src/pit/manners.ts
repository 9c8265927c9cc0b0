import type { ForWhom } from './ForWhom';

interface Manner {
  /** As the return stores it. */
  id: number;
  label: string;
  forWhom: ForWhom | null;
}

export const ALONE = 1;
export const SINGLE_PARENT = 4;

/** The ways in which a return on the scale is settled. */
export const manners: readonly Manner[] = [
  { id: ALONE, label: 'indywidualnie', forWhom: null },
  {
    id: 2,
    label: 'wspólnie z małżonkiem',
    forWhom: {
      told: (year) =>
        year < '2021'
          ? ''
          : 'Od 2021 roku możesz rozliczać się z małżonkiem nawet jeżeli związek został zawarty w trakcie roku podatkowego',
    },
  },
  { id: 3, label: 'wspólnie ze zmarłym małżonkiem', forWhom: null },
  { id: SINGLE_PARENT, label: 'dla osób samotnie wychowujących dzieci', forWhom: null },
];
