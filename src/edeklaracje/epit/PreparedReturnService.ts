import type { Osoba } from '#pit/OsobaRozliczenia';
import type { TwojEpitInput } from '#pit/TwojEpitInput';
import type { PreparedReturns } from './PreparedReturn';

/** What is told of a job: how far it is, and at last what it found. */
export type ServiceEntry = { type: 'msg'; value: string } | ({ type: 'response' } & PreparedReturns);

/** The persons of a return, and how it is settled. */
export interface ImportRequest extends Record<Osoba, TwojEpitInput> {
  sposobOpodatowania: number;
  malzonekOnly: boolean;
}

/** Reads prepared returns on the state's portal, and can be asked how that stands. */
export interface PreparedReturnService {
  twojEpitInit(request: ImportRequest, token: string): Promise<{ id: string }>;
  twojEpitUpdate(id: string, token: string): Promise<ServiceEntry[]>;
}
