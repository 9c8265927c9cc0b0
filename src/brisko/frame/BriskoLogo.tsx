import { Image } from '#ui/Image';
import { Images } from '#ui/Images';

/** The logo of the forms edition with what it promises. */
export function BriskoLogo({ onClick, width = 145 }: { onClick?: () => void; width?: number }) {
  return (
    <div className="BriskoLogo hoverable">
      <Image src={Images.LOGO_BRISKO} alt={onClick ? 'brisko: Start' : 'brisko'} {...{ onClick, width }} />
      <p aria-hidden>
        Formalności wypełnione
        <br />
        <b>online</b>
      </p>
    </div>
  );
}
