import { ZelvoPITBR } from '#pit/formRecords';
import type { StepContext } from './StepContext';
import type { StepRow } from './StepRow';

type Attachment = 'danePITBRPodatnik' | 'danePITBRMalzonek';

/** The record of an attachment that its person fills in; the first step that edits it makes it. */
function recordOf({ dane, kreator }: StepContext, name: Attachment, Record: typeof ZelvoPITBR): object {
  if (!dane[name]) {
    dane[name] = new Record();
    kreator.addListeners(dane[name]);
  }
  return dane[name];
}

/** The steps of attachments that later years leave to the program on the computer. */
export const attachments: StepRow[] = [
  {
    url: 'ulgi/badania-podatnik',
    label: 'PIT/BR - ulga na badania i rozwój',
    page: 'PitBRPodatnika',
    props: (context) => ({ data: recordOf(context, 'danePITBRPodatnik', ZelvoPITBR) }),
    to: '2017',
    when: ({ dane }) => dane.aktywnaPitBRPodatnik,
  },
  {
    url: 'ulgi/badania-jednostki-naukowe-podatnik',
    label: 'PIT/BR - jednostki naukowe',
    page: 'PitBRPodatnik2',
    props: ({ dane }) => ({ data: dane.danePITBRPodatnik }),
    to: '2017',
    when: ({ dane }) => dane.aktywnaPitBRPodatnik && dane.danePITBRPodatnik?.p25,
  },
  {
    url: 'ulgi/badania-malzonek',
    label: 'PIT/BR - ulga na badania i rozwój',
    page: 'PitBRMalzonka',
    props: (context) => ({ type: 'malzonek', data: recordOf(context, 'danePITBRMalzonek', ZelvoPITBR) }),
    to: '2017',
    when: ({ dane, joint }) => joint && dane.aktywnaPitBRMalzonek,
  },
  {
    url: 'ulgi/badania-jednostki-naukowe-malzonek',
    label: 'PIT/BR - jednostki naukowe',
    page: 'PitBRMalzonka2',
    props: ({ dane }) => ({ type: 'malzonek', data: dane.danePITBRMalzonek }),
    to: '2017',
    when: ({ dane, joint }) => joint && dane.aktywnaPitBRMalzonek && dane.danePITBRMalzonek?.p25,
  },
];
