import { Image } from '#ui/Image';
import { Images } from '#ui/Images';

interface LogoProps {
  onClick?: () => void;
  width?: number;
  height?: number;
}

export function ZelvoLogo({ height = 90, width = 180, ...props }: LogoProps) {
  return <Image src={Images.LOGO_ZELVO} alt={props.onClick ? 'Zelvo: Start' : 'Zelvo'} {...{ height, width }} {...props} />;
}
