import type { ReactNode } from 'react';
import { FieldGroup } from '#fields/FieldGroup';
import { BaseKreatorPage, type BaseKreatorPageState } from '#kreator/BaseKreatorPage';
import { Config } from '#settings/Config';
import { features } from '#settings/features';
import { host } from '#settings/host';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { Image } from '#ui/Image';
import { Images } from '#ui/Images';
import { InlineNotifyItem } from '#ui/InlineNotifyItem';
import { MessageStyle } from '#ui/MessageStyle';
import { type EmployersForm, takePit11 } from './takePit11';

const { address, name } = features.employersForms;

interface DorvikPageState {
  /** None while they are on their way. */
  forms: EmployersForm[] | null;
  isFailed: boolean;
}

/** Takes over the PIT-11 forms that employers have handed to the visitor, as incomes of the taxpayer. */
export class DorvikPage extends BaseKreatorPage<object, DorvikPageState> {
  override forwardLabel = 'Wczytaj dane ';
  /** Those that are in the return: the next page may be late, or left by Back before it comes, and the button is pressed again. */
  private readonly _taken = new Set<EmployersForm>();

  override getInitialState(): DorvikPageState & BaseKreatorPageState {
    return { ...super.getInitialState(), forms: null, isFailed: false };
  }

  override componentMounted(): void {
    super.componentMounted();
    // Once the page is left its step is gone: nobody takes the same forms over twice.
    host.referrer = '';
    void this._load();
  }

  private async _load(): Promise<void> {
    try {
      // The service knows its visitor by its own cookie.
      const answer = await fetch(`${address}/zelvo_api/get/${Config.AKTUALNY_ROK}`, { credentials: 'include' });
      const forms = [...(await answer.json()).data.forms];
      if (!this.disposed) this.setState({ forms });
    } catch (error) {
      console.error('DorvikPage', error);
      if (!this.disposed) this.setState({ isFailed: true });
    }
  }

  override renderContent(): ReactNode {
    const { forms } = this.state;
    return (
      <>
        <h2 className="twojepit-header">
          Przychody pobrane z <Image src={Images.LOGO_ZELVO_PLATNIKA} alt="" /> <b>Dorvik</b>
        </h2>
        {forms?.length ? (
          <FieldGroup noHeader>
            <ul>
              {forms.map(({ title }, index) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: one employer may have handed over several alike
                <li key={index}>{title}</li>
              ))}
            </ul>
          </FieldGroup>
        ) : (
          this._renderNotice()
        )}
        <InlineNotifyItem content="Uwaga: Jeśli masz dodatkowe przychody, będziesz mógł je dodać w kolejnych krokach rozliczenia." />
      </>
    );
  }

  private _renderNotice(): ReactNode {
    const { forms, isFailed } = this.state;
    if (isFailed) return <InlineNotifyItem type={InlineNotifyItem.TYPE_ERROR} content="Wystąpił błąd, spróbuj później" />;
    const content = forms ? `Nie masz żadnych przychodów na ${name}` : `Trwa wczytywanie Twoich przychodów z ${name}`;
    return <InlineNotifyItem content={content} />;
  }

  override readonly goForward = async (): Promise<void> => {
    const { dane, kreator } = this;
    const forms = this.state.forms ?? [];
    for (const form of forms) if (!this._taken.has(form) && takePit11(dane, form)) this._taken.add(form);
    if (!this._taken.size) {
      const isGivenUp = await Dialogs.confirm('Żadne dane nie zostały wczytane', {
        title: 'Brak danych',
        ok: 'Przejdź do kreatora',
        no: '',
      });
      if (isGivenUp) kreator.cancelTwojEpit();
      return;
    }
    dane.obliczSumy();
    const unread = forms.filter((form) => !this._taken.has(form));
    if (unread.length) {
      const titles = unread.map(({ title }) => title).join(', ');
      await Dialogs.alert(`Nie udało się odczytać: ${titles}. Dodaj te przychody samodzielnie w kolejnych krokach.`, {
        title: T.attention,
        style: MessageStyle.STYLE_WARNING,
      });
    }
    kreator.goForward();
  };
}
