import type { ReactNode } from 'react';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { BasePopover } from '#ui/BasePopover';
import { Button } from '#ui/Button';
import { Image } from '#ui/Image';
import { labels } from '#ui/labels';
import { PopupManagerPosition } from '#ui/PopupManagerPosition';

interface KreatorZakonczenieBannerProps {
  title: string;
  content: ReactNode;
  picture?: string;
  /** Leads to what is offered. */
  button: string;
  onAccept: () => void;
  /** Never to be asked again. */
  onRefuse?: () => void;
  /** It stays until it is answered, wherever the user goes. */
  stays?: boolean;
}

/**
 * What is offered, unasked, to somebody who has finished a return. It covers nothing, since it stands in room of its own
 * below the page, and goes when the user goes on.
 */
export class KreatorZakonczenieBanner extends BasePopover<KreatorZakonczenieBannerProps> {
  static override defaultProps = {
    ...BasePopover.defaultProps,
    cancelable: false,
    addBefore: true,
    posH: PopupManagerPosition.H_JUSTIFY,
    posV: PopupManagerPosition.V_BOTTOM,
  };

  override componentDidMount(): void {
    super.componentDidMount();
    if (!this.props.stays) AppDispatcher.addEventListener(AppEvent.APP_ROUTE_CHANGE, this.cancel, this);
  }

  private _answer(answer: () => void): void {
    answer();
    this.cancel();
  }

  override render(): ReactNode {
    const { button, content, onAccept, onRefuse, picture, title } = this.props;
    return (
      <aside className={this.getClassName()} aria-label={title}>
        {picture && <Image src={picture} width={100} />}
        <div className="offer-text">
          <b>{title}</b>
          <p>{content}</p>
        </div>
        <Button modifier="outline" onClick={() => this._answer(onAccept)}>
          {button}
        </Button>
        <div className="offer-refusals">
          {onRefuse && (
            <Button className="buttonLightGrey" modifier="quiet" onClick={() => this._answer(onRefuse)}>
              Nie pokazuj więcej
            </Button>
          )}
          <Button className="buttonLightGrey" modifier="quiet" onClick={this.cancel}>
            {labels.close}
          </Button>
        </div>
      </aside>
    );
  }
}
