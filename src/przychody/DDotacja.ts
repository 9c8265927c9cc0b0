import type { PageContent } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { KreatorPrzychody } from './KreatorPrzychody';

/** A subsidy, or health contributions paid back, of a business at the linear rate. */
export const subsidy: PageContent<DanePrzychody> = {
  record: 'entry',
  rows: [
    {
      statement:
        'Po wpisaniu kwoty trafi ona na PIT-36L do pola "Przychód pozarolnicza działalność gospodarcza". Przychód nie zostanie wykazany na PIT/B.',
    },
    { name: 'przychDzialGosp', label: 'Przychód z otrzymanej dotacji lub zwrotu nadpłaty ze składki zdrowotnej' },
  ],
};

export class DDotacja extends KreatorPrzychody {
  override readonly content = subsidy;
}
