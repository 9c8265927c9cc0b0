import { Utils } from '#actions/Utils';
import { Config } from '#settings/Config';
import { Image } from '#ui/Image';

/** The logo of the partner edition. It leads to the partner, or where he has no page of his own to `onClick`. */
export function PartnerBanner({ onClick }: { onClick?: () => void }) {
  const { logo, pelido, url } = Config.PARTNER_CONFIG!;
  const open = () => {
    if (pelido) Utils.navigateToURL(`${Config.PELIDO_URL}/app/ksiegowosc/podatki/pit`, '_self');
    else if (url) Utils.navigateToURL(url);
    else onClick?.();
  };
  return (
    <div className="PartnerBanner">
      <Image src={logo} alt="Strona partnera" onClick={open} />
      {pelido && (
        <div className="logoText">
          PIT-y roczne od <Image src={`./images/logo_${Config.APP_TYPE}.svg`} alt={Config.APP_TYPE ?? ''} width={50} />
        </div>
      )}
    </div>
  );
}
