import type { CountedKind } from '../incomeKinds';
import { unset } from '../unset';

/** Figure of the server for the person's entries of each kind: above 0 when there are any. */
export const incomeKindMembers = () =>
  ({
    DDarowizna: 0,
    DKrew: 0,
    DPit11: 0,
    PrzychodyArt45ust3c: 0,
    DZagranicznePIT36: 0,
    DZagranicznePIT38: 0,
    DZagranicznePIT39: 0,
    DPit8C: 0,
    PrzychodyKapitalowePIT38: 0,
    DDzialalnoscGospodarcza: 0,
    DSpolka: 0,
    DNajem: 0,
    DDzialalnoscGospodarczaPIT28: 0,
    DSpolkaPIT28: 0,
    DSpozywPIT28: 0,
    DNajemPIT28: 0,
    DRolnaSpecjalna: 0,
    DRolnaSpecjalnaSpolka: 0,
    DRentyIEmerytury: 0,
    DRyczalt: 0,
    DInneAutorskie: 0,
    DInneZrodlaPIT36: 0,
    DInneZrodla: 0,
    DInneZrodlaPIT38: 0,
    DZbycieNieruchomosci: 0,
    DMaloletni: 0,
    DZbycie: unset.number,
    DNierejestrowana: unset.number,
    DPrzetwProdukty: unset.number,
    DPit11PracaZdalna: 0,
    DDotacja: 0,
    DDotacjaPIT28: 0,
  }) satisfies Record<Exclude<CountedKind, 'DKryptowalutyPIT38'> | 'DDarowizna' | 'DKrew' | 'DRyczalt', number | undefined>;
