import type { MouseEvent } from 'react';
import { Utils } from '#actions/Utils';
import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { Icon } from '#ui/Icon';
import { Image } from '#ui/Image';
import { Images } from '#ui/Images';

/** Tells that a return of the coming year will be ready to send, and offers a guide meanwhile. */
export function KreatorSymulatorBanner({ rok = Config.AKTUALNY_ROK }: { rok?: string }) {
  const url = Utils.getLinkURL(Config.SYMULATOR_PORADNIK);
  const open = (event: MouseEvent) => {
    event.preventDefault();
    Utils.navigateToURL(url);
  };
  return (
    <div className="KreatorSymulatorBanner">
      <Image src={Images.DYMEK_SPOSOB_NA_WHITE} size={150} />
      <div className="right">
        <div className="content">
          Wypełniłeś wszystkie pola? <Icon icon={Icons.THUMBS_UP} modifier="white" size={14} /> Gratulujemy!{' '}
          <Icon icon={Icons.SMILE} modifier="white" size={14} />
          <br />
          Po aktualizacji aplikacji Twój PIT {rok} będzie gotowy do wysyłki!
        </div>
        <div className="footer">
          <div className="lf" />
          <a href={url} onClick={open}>
            Pobierz e-booka
          </a>
          <div className="rg" />
        </div>
      </div>
    </div>
  );
}
