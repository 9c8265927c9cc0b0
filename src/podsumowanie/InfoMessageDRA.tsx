import type { DaneKreatora } from '#pit/DaneKreatora';
import type { Osoba } from '#pit/OsobaRozliczenia';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { zusDraSource } from './zusDraSource';

const RELIEFS =
  'wykazanych na podstawie ulgi rodzinnej, ulgi PIT dla przyszłych emerytów - pracujących seniorów oraz ulgi na powrót lub zmianę rezydencji podatkowej';
const IP_BOX =
  ' i przychodów z kwalifikowanych praw (PIT/IP) pomniejszonych o koszty uzyskania przychodu związanych z kwalifikowanymi prawami (PIT/IP)';

/** What the income was taken from, and the part of the return that has the contributions. */
const ORIGINS = {
  'PIT-36': {
    income:
      'dochodu z pozarolniczej działalności gospodarczej oraz przychodów z pozarolniczej działalności gospodarczej oraz przychodów zwolnionych z pozarolniczej działalności gospodarczej',
    contributions: 'zapłacone składki społeczne',
    part: 'F',
  },
  'PIT-36L': {
    income: `dochodu z pozarolniczej działalności gospodarczej oraz przychodów zwolnionych ${RELIEFS}`,
    contributions: 'zapłacone składki społeczne',
    part: 'F',
  },
  'PIT-28': {
    income: `dochodu z pozarolniczej działalności prowadzonej na własne nazwisko oraz przychodu z działalności prowadzonej w formie spółki(ek) oraz przychodów zwolnionych z pozarolniczej działalności gospodarczej ${RELIEFS} (wykazanych w części C)`,
    contributions: 'składki społeczne',
    part: 'E',
  },
};

/** Tells from which amounts of the return the declaration for the social insurance will be filled. */
export function InfoMessageDRA({ daneKreatora, type }: { daneKreatora: DaneKreatora; type: Osoba }) {
  const source = zusDraSource(daneKreatora, type);
  return (
    <div className="zusDraNote">
      <b>
        {source
          ? `Deklaracja ZUS DRA będzie wygenerowana na podstawie kwot z deklaracji ${source.form}:`
          : 'W deklaracji ZUS DRA wypełnimy dane płatnika. Miesiąc i składki wpisz samodzielnie: roczne rozliczenie składki zdrowotnej jest dopiero od 2022 roku.'}
      </b>
      {source?.hasIncome && (
        <>
          <p>
            <b>- {ZelvoUtils.kwota(source.income)} zł</b> dochód z działalności gospodarczej (sekcja XII, poz. {source.position})
            na podstawie {ORIGINS[source.form].income}
            {source.hasIpBox && IP_BOX}
          </p>
          {source.contributions > 0 && (
            <p>
              <b>- {ZelvoUtils.kwota(source.contributions)} zł</b> {ORIGINS[source.form].contributions} z tytułu działalności
              gospodarczej (sekcja XII, poz. {source.position}) na podstawie kwoty składek na ubezpieczenia społeczne (wykazanych
              w części {ORIGINS[source.form].part})
            </p>
          )}
        </>
      )}
      <p>
        <b>
          Generowanie ZUS DRA skutkuje automatycznym zapisaniem i zamknięciem deklaracji rozliczeniowej PIT, którą znajdziesz w
          zakładce Moje deklaracje.
        </b>
      </p>
    </div>
  );
}
