import { type FormDefinition, type Row, section } from './Definition';

const SECTIONS = 50;
const ROWS = 20;

/** A form that nobody files: 1000 fields, among them 50 sums that each go on from the one before. */
export const trialForm: FormDefinition = {
  about: null,
  declaration: null,
  sections: Array.from({ length: SECTIONS }, (_, part) => {
    const first = part * ROWS + 1;
    const ids = Array.from({ length: ROWS - 1 }, (_, row) => first + row);
    const carried = part ? [`p${first - 1}`] : [];
    return section(`Część ${part + 1}`, [
      ...ids.map((id): Row => [`p${id}`, `${id}. Kwota`, 'k', { width: 3 }]),
      [
        `p${first + ROWS - 1}`,
        `${first + ROWS - 1}. Razem`,
        'funk',
        { width: 3, value: [...carried, ...ids.map((id) => `p${id}`)].join(' + ') },
      ],
    ]);
  }),
};
