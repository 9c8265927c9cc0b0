import type { ReactNode } from 'react';
import { ActionCommands } from '#actions/ActionCommands';
import { FormActions } from '#actions/FormActions';
import { BaseForm } from '#fields/BaseForm';
import { CheckBoxField } from '#fields/CheckBoxField';
import { FaultVO } from '#lib/FaultVO';
import { EdeklaracjeSettings } from '#model/EdeklaracjeSettings';
import { ZelvoService } from '#model/ZelvoService';
import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';
import { ViewComponent } from '#ui/ViewComponent';
import { testSending } from '../testSending';
import type { SendingHost } from './SendingHost';

interface GenerateXMLDialogProps extends SendingHost {
  onReady: (settings: EdeklaracjeSettings) => void;
}

type State = 'working' | 'ready' | 'failed';

const IS_TEST = Config.APP_ENV === 'TEST';
const ICONS: Record<State, string> = { working: Icons.LOADING, ready: Icons.CHECK, failed: Icons.FAIL };

/** First step: the server makes the declaration of a form. */
export class GenerateXMLDialog extends ViewComponent<GenerateXMLDialogProps, { state: State }> {
  override getInitialState() {
    return { state: 'working' as State };
  }

  override componentMounted(): void {
    void this.prepare();
  }

  /** Asks for the declaration, again after a failure. */
  async prepare(): Promise<void> {
    const { form, onReady, setWorking } = this.props;
    setWorking(true);
    this.setState({ state: 'working' });
    try {
      const { settings: data, xml } = await ZelvoService.edekGenerate(form, { withSettings: true, silent: true });
      if (this.disposed) return;
      if (!data) throw new FaultVO(3, 'Błąd pobierania danych autoryzacyjnych lub uwierzytelniających');
      form.generatedEdekXML = xml;
      const settings = new EdeklaracjeSettings(form);
      settings.deserializeFromServer(data);
      settings.test = testSending.isGiven() || IS_TEST;
      this.setState({ state: 'ready' });
      onReady(settings);
    } catch (fault) {
      if (this.disposed) return;
      ActionCommands.handleServiceFault(FaultVO.parseError(fault)!);
      this.setState({ state: 'failed' });
    }
    setWorking(false);
  }

  override render(): ReactNode {
    const { form, settings } = this.props;
    const { state } = this.state;
    return (
      <div className="GenerateXMLDialog">
        <table>
          <thead>
            <tr>
              <th colSpan={2}>Deklaracja</th>
              <th>Status</th>
            </tr>
          </thead>
          <tbody>
            <tr>
              <td className="form-title" title={form.title ?? undefined}>
                {form.title}
              </td>
              <td>
                <Button modifier="quiet" disabled={state !== 'ready'} onClick={() => FormActions.showXML(form, true)}>
                  <Icon icon={Icons.PREVIEW} size={18} />
                  Zobacz XML e-Deklaracji
                </Button>
              </td>
              <td>
                <div className="status" role="status">
                  <Icon className="leftIcon" icon={ICONS[state]} spin={state === 'working'} />
                  {state === 'ready' ? 'Gotowa do wysyłki' : 'Generowanie pliku XML'}
                </div>
              </td>
            </tr>
          </tbody>
        </table>
        {settings && (testSending.isOffered() || IS_TEST) && (
          <BaseForm data={settings}>
            <CheckBoxField name="test" label={`Wysyłka testowa${Config.DEBUG || IS_TEST ? ' (tylko w DEBUG albo TEST)' : ''}`} />
          </BaseForm>
        )}
      </div>
    );
  }
}
