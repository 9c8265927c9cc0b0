import type { Osoba } from '#pit/OsobaRozliczenia';
import type { StepContext } from './StepContext';
import type { StepRow } from './StepRow';

function attachmentsOf(type: Osoba): StepRow[] {
  const isPodatnik = type === 'podatnik';
  const own = isPodatnik ? 'Podatnik' : 'Malzonek';
  const propsOf =
    (form: 'danePITBR' | 'danePITTP') =>
    ({ dane }: StepContext) => ({ type, data: dane[`${form}${own}`] });
  const isThere = ({ joint }: StepContext) => isPodatnik || joint;
  const hasResearch = (context: StepContext) => isThere(context) && context.dane[`aktywnaPitBR${own}`];
  const hasRelated = (context: StepContext) => isThere(context) && context.dane[`aktywnaPitTP${own}`];
  return [
    {
      url: `ulgi/badania-${type}`,
      label: 'PIT/BR - ulga na badania i rozwój',
      page: 'PitBRPodatnika',
      props: propsOf('danePITBR'),
      to: '2017',
      when: hasResearch,
    },
    {
      url: `ulgi/badania-jednostki-naukowe-${type}`,
      label: 'PIT/BR - jednostki naukowe',
      page: 'PitBRPodatnik2',
      props: propsOf('danePITBR'),
      to: '2017',
      when: (context) => hasResearch(context) && context.dane[`danePITBR${own}`]?.p25,
    },
    {
      url: `ulgi/sprawozdanie-informacyjne-${type}1`,
      label: 'PIT/TP - sprawozdanie informacyjne o podmiotach powiązanych',
      page: 'PitTPPodatnika',
      props: propsOf('danePITTP'),
      to: '2017',
      when: hasRelated,
    },
    {
      url: `ulgi/sprawozdanie-informacyjne-${type}2`,
      label: 'PIT/TP - transakcje z podmiotami powiązanymi',
      page: 'PitTPPodatnika2',
      props: propsOf('danePITTP'),
      to: '2017',
      when: hasRelated,
    },
  ];
}

/** The steps of attachments that later years leave to the program on the computer, or do not have. */
export const attachments: StepRow[] = [...attachmentsOf('podatnik'), ...attachmentsOf('malzonek')];
