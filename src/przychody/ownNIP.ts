import { IdentyfikatorPodatkowyTypes } from '#data/IdentyfikatorPodatkowyTypes';
import { FieldTypes } from '#fields/FieldTypes';
import type { ContentRow } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';

/** A firm is known by the NIP of its owner: whoever has given his PESEL types it here, and is not sent back for it. */
export const ownNIP = (unlike = ''): ContentRow<DanePrzychody> => ({
  of: ({ dane, type }) => dane.daneOsoby(type),
  rows: [
    { name: 'NIP', type: FieldTypes.NIP, label: ({ isPodatnik }) => `NIP ${isPodatnik ? 'podatnika' : 'małżonka'}${unlike}` },
  ],
  when: ({ dane, isPodatnik, type }) =>
    dane.daneOsoby(type).czyPESEL === IdentyfikatorPodatkowyTypes.PESEL && !(isPodatnik ? dane.brakDanych : dane.brakDanychMalz),
});
