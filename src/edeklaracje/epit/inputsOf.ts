import type { DaneKreatora } from '#pit/DaneKreatora';
import type { Osoba } from '#pit/OsobaRozliczenia';
import { TwojEpitInput } from '#pit/TwojEpitInput';
import { DeviceUtil } from '#settings/DeviceUtil';
import { DataFormatter } from '#util/DataFormatter';

/** The persons of a return as the import sends them; who takes no part has no way of authorisation. */
export function inputsOf(dane: DaneKreatora): Record<Osoba, TwojEpitInput> {
  const { twojEpitMalzonekCheck, twojEpitMalzonekInput, twojEpitPodatnikCheck, twojEpitPodatnikInput } = dane;
  return {
    podatnik: inputOf(dane, 'podatnik', twojEpitPodatnikCheck, twojEpitPodatnikInput),
    malzonek: inputOf(dane, 'malzonek', dane.rozliczenieZMalzonkiem() && twojEpitMalzonekCheck, twojEpitMalzonekInput),
  };
}

function inputOf(dane: DaneKreatora, type: Osoba, takesPart: unknown, input: TwojEpitInput | null): TwojEpitInput {
  if (!takesPart || !input) return Object.assign(new TwojEpitInput(), { typAutoryzacji: 0 });
  const { czyPESEL, dataUrodzenia, kwotaNadplatyZaplaty = 0, kwotaPoprzedniRok = 0, NIP, PESEL } = dane.daneOsoby(type);
  Object.assign(input, { NIP: NIP ?? '', PESEL: PESEL ?? '', czyPESEL, kwotaPoprzedniRok, kwotaNadplatyZaplaty });
  input.dataUrodzenia = DataFormatter.formatDate(dataUrodzenia, 'DD.MM.YYYY');
  input.kwotaAktualnyRok = input.getKwotaAktualnyRok();
  input.NIPPESEL = input.getNIPPESEL();
  // Chosen on another computer: without the assistant nobody logs in on the portal, and amounts were asked for.
  if (!DeviceUtil.canRunAssistant()) input.typAutoryzacji = TwojEpitInput.AUTH_TYPE_KWOTY;
  return input;
}

/** A person as the assistant is told of him. */
export function argsOf(input: TwojEpitInput): unknown[] {
  const { dataUrodzenia, kwotaAktualnyRok, kwotaNadplatyZaplaty, kwotaPoprzedniRok, NIPPESEL, typAutoryzacji } = input;
  return [typAutoryzacji, NIPPESEL, dataUrodzenia, kwotaPoprzedniRok, kwotaAktualnyRok, kwotaNadplatyZaplaty];
}
