import type { DBForm } from '#model/DBForm';
import type { DaneKreatora } from './DaneKreatora';

type Basis = Pick<DaneKreatora, 'CelZlozenia' | 'correctedId' | 'balanceBefore' | 'mannerBefore' | 'taxpayersBefore'>;

/** What makes a return the correction of one that was filed, from which its difference counts; without one it is a first return. */
export function basisOn(filed: DBForm | null): Basis {
  const dane = filed?.extraData;
  return {
    CelZlozenia: dane ? 2 : 1,
    correctedId: dane?.id,
    balanceBefore: dane?.doZaplatyZwrotu(),
    mannerBefore: dane?.sposobOpodatowania,
    taxpayersBefore: filed?._isFiled ? undefined : filed?.meta_header.taxpayers,
  };
}
