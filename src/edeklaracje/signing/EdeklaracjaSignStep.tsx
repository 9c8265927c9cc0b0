import type { ReactNode } from 'react';
import type { FaultVO } from '#lib/FaultVO';
import { Icons } from '#settings/Icons';
import { T } from '#texts/T';
import { Button } from '#ui/Button';
import { Dialogs } from '#ui/Dialogs';
import { Icon } from '#ui/Icon';
import { InlineNotifyItem } from '#ui/InlineNotifyItem';
import { MessageStyle } from '#ui/MessageStyle';
import { ViewComponent } from '#ui/ViewComponent';
import { KavelIdErrorHelper } from '../assistant/KavelIdErrorHelper';
import type { SendingHost } from './SendingHost';
import { SignXmlOperation } from './SignXmlOperation';

interface EdeklaracjaSignStepProps extends SendingHost {
  /** The declaration as the server made it: a signed one is not signed again. */
  xml: string;
  /** The signed declaration, none when the signing failed. */
  onSigned: (xml: string | null) => void;
}

type State = 'pending' | 'ok' | 'fail';

const LOOKS = {
  pending: { icon: Icons.LOADING, mark: 'active' },
  ok: { icon: Icons.CHECK, mark: 'complete' },
  fail: { icon: Icons.FAIL, mark: '' },
};

/** Third step: the assistant signs. */
export class EdeklaracjaSignStep extends ViewComponent<EdeklaracjaSignStepProps, { state: State }> {
  override getInitialState() {
    return { state: 'pending' as State };
  }

  override componentMounted(): void {
    void this.sign();
  }

  readonly sign = async (): Promise<void> => {
    const { onSigned, setWorking, xml } = this.props;
    setWorking(true);
    this.setState({ state: 'pending' });
    const signed = await new SignXmlOperation(xml).asyncExecute().catch((fault) => this._tellFault(fault));
    if (this.disposed) return;
    setWorking(false);
    onSigned(signed);
    this.setState({ state: signed ? 'ok' : 'fail' });
  };

  override render(): ReactNode {
    const { state } = this.state;
    const { icon, mark } = LOOKS[state];
    return (
      <div className="EdeklaracjaSignStep">
        <div className="dialog-title">Podpisywanie formularza {this.props.form.title}</div>
        <div role="status">
          <ol className="steps">
            <li className={`step ${mark}`}>
              Podpisywanie
              <Icon icon={icon} spin={state === 'pending'} />
            </li>
          </ol>
          {state === 'ok' && <p>Deklaracja jest podpisana, ale jeszcze nie została wysłana. Naciśnij „Wyślij”.</p>}
        </div>
        {state === 'fail' && (
          <>
            <InlineNotifyItem type={InlineNotifyItem.TYPE_ERROR}>Deklaracja nie została podpisana ani wysłana.</InlineNotifyItem>
            <Button onClick={this.sign}>Podpisz ponownie</Button>
          </>
        )}
      </div>
    );
  }

  private _tellFault({ message, status }: FaultVO): null {
    if (!this.disposed && !KavelIdErrorHelper.showErrorDialog(status)) void this._offerRepetition(message);
    return null;
  }

  private async _offerRepetition(reason: string): Promise<void> {
    const message = (
      <>
        Nie udało się podpisać dokumentu. Czy chcesz ponownie przejść do podpisywania?
        {reason && (
          <>
            <br />
            <br /> Opis błędu: {reason}
          </>
        )}
      </>
    );
    const isAgain = await Dialogs.confirm(message, {
      title: T.error,
      ok: 'Podpisz ponownie',
      no: T.cancel,
      style: MessageStyle.STYLE_ERROR,
    });
    if (isAgain && !this.disposed) await this.sign();
  }
}
