import { Image } from '#ui/Image';
import { Images } from '#ui/Images';

interface LogoProps {
  onClick?: () => void;
  width?: number;
  height?: number;
}

export function ZelvoLogo({ height = 90, width = 180, ...props }: LogoProps) {
  return <Image src={Images.LOGO_ZELVO} alt="logo" {...{ height, width }} {...props} />;
}

export function BriskoLogo({ onClick, width = 145 }: LogoProps) {
  return (
    <div className="BriskoLogo hoverable">
      <Image src={Images.LOGO_BRISKO} alt="logo" {...{ onClick, width }} />
      <div>
        Formalności wypełnione
        <br />
        <b>online</b>
      </div>
    </div>
  );
}
