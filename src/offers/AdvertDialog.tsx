import type { ReactNode } from 'react';
import type { Advert } from '#actions/vo/ShowAdvertDialogActionVO';
import { Icons } from '#settings/Icons';
import { Button } from '#ui/Button';
import { Dialog } from '#ui/Dialog';
import { Icon } from '#ui/Icon';
import { Image } from '#ui/Image';
import { Markup } from '#ui/Markup';

/** Presents another program to somebody who asked for what it does. */
export class AdvertDialog extends Dialog<Advert> {
  static override defaultProps = { ...Dialog.defaultProps, buttonIcon: Icons.ARROW_RIGHT };

  override renderContent(): ReactNode {
    const { content, icon, logo } = this.props;
    return (
      <div className="AContent">
        <Image className="AContentLogo" src={logo} />
        {icon && <Icon icon={icon} size={48} />}
        <Markup html={content} />
      </div>
    );
  }

  /** Where there is a way to go on here, it is the next step, and the other program stands back. */
  override renderFooter(): ReactNode {
    const { buttonIcon, buttonNoHandler, noLabel, onStay, onYes, stayLabel, yesLabel } = this.props;
    const answer = (go?: () => void) => () => {
      this.cancel();
      go?.();
    };
    return (
      <>
        {noLabel && (
          <Button className="buttonLightGrey" modifier="quiet" onClick={answer(buttonNoHandler)}>
            {noLabel}
          </Button>
        )}
        <Button modifier={onStay ? 'outline' : 'cta'} onClick={answer(onYes)}>
          {yesLabel}
          <Icon className="rightIcon" modifier={onStay ? null : 'white'} icon={buttonIcon} size={16} />
        </Button>
        {onStay && <Button onClick={answer(onStay)}>{stayLabel}</Button>}
      </>
    );
  }
}
