import type { DaneKreatora } from '#pit/DaneKreatora';
import { Button } from '#ui/Button';
import { Image } from '#ui/Image';
import { Images } from '#ui/Images';
import { InlineNotifyItem } from '#ui/InlineNotifyItem';
import { now } from '#util/clock';

interface DeliveryNoteProps {
  dane: DaneKreatora;
  refund: number;
  /** The taxpayer holds the card that brings the refund sooner. */
  onCard: () => void;
}

/** Returns that come before the season count as filed on its first day. */
function isEarly({ Rok }: DaneKreatora): boolean {
  return now() < new Date(Number(Rok) + 1, 1, 15);
}

/** Tells how the return gets to the office, and when a refund comes. */
export function DeliveryNote({ dane, onCard, refund }: DeliveryNoteProps) {
  const delivery = (
    <>
      W kolejnym kroku bezpiecznie i szybko dostarczysz swój PIT do Urzędu Skarbowego w formie{' '}
      <span className="nowrap">e-Deklaracji.</span>
    </>
  );
  // How long a corrected return takes is not known beforehand.
  if (!refund || dane.isCorrection()) return <InlineNotifyItem>{delivery}</InlineNotifyItem>;
  return (
    <div className="ZwrotPodatku">
      <div className="left">
        <Image src={Images.DYMEK_SPOSOB_NA} />
      </div>
      <div className="right">
        <p>
          {delivery} Jeśli wyślesz e-deklarację już dziś, czas zwrotu podatku z PIT to maksymalnie <b>{terminZwrotu(dane)}</b>
          {isEarly(dane) && `, licząc od 15 lutego ${Number(dane.Rok) + 1} r.`}!
        </p>
        {dane.Rok! >= '2018' && !dane.czyPIT28() && (
          <Button modifier="quiet" onClick={onCard}>
            Chcę otrzymać zwrot w 30 dni. Mam Kartę Dużej Rodziny
          </Button>
        )}
        <p>
          Składając deklarację osobiście w urzędzie skarbowym, zwrot podatku z PIT otrzymasz w terminie 3 miesięcy od daty
          złożenia.
        </p>
      </div>
    </div>
  );
}

/** The longest time that a refund takes. The card shortens it, but not for a lump sum. */
export function terminZwrotu(dane: DaneKreatora): string {
  return dane.kdr && !dane.czyPIT28() ? '30 dni' : '45 dni';
}
