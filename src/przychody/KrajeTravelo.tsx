/*
 * Shows a window that collects contact details and consent, then sends them to the partner as
 * parts of a request's path. `init` fills in what is already known, `commit` validates, and `send`
 * makes the request and closes the window on success. After a failure the window stays open for
 * another try. All of it works on the `data` object passed in, not on a copy, so what is filled in
 * outlives the window.
 */
import { createRef, type ReactNode } from 'react';
import { BaseModalPage, type BaseModalPageProps } from '#core/BaseModalPage';
import type { DBPersonCompany } from '#data/DBPersonCompany';
import { DriveManager } from '#data/DriveManager';
import { BaseForm } from '#fields/BaseForm';
import { CheckBoxField } from '#fields/CheckBoxField';
import { FieldTypes } from '#fields/FieldTypes';
import { PhoneField } from '#fields/PhoneField';
import { TextInputField } from '#fields/TextInputField';
import { StatEvents } from '#log/StatEvents';
import { Stats } from '#log/Stats';
import { BaseService } from '#net/BaseService';
import { Config } from '#settings/Config';
import { features } from '#settings/features';
import { Icons } from '#settings/Icons';
import { Button } from '#ui/Button';
import { Dialogs } from '#ui/Dialogs';
import { Icon } from '#ui/Icon';
import { Image } from '#ui/Image';
import { Images } from '#ui/Images';
import { MessageStyle } from '#ui/MessageStyle';
import { MD5Util } from '#util/MD5Util';

/**
 * Read once, when the module loads, because the consent texts below are built from it at that
 * moment.
 */
const { refundPartner } = features;

/** What came back to somebody who had worked there. */
const SAMPLES: Record<string, [country: string, refund: string]> = {
  GB: ['Wielka Brytania', '444,00 GBP'],
  IE: ['Irlandia', '472,00 EUR'],
  NL: ['Holandia', '2 630,20 EUR'],
  DE: ['Niemcy', '2 843,00 EUR'],
  BE: ['Belgia', '641,00 EUR'],
  AT: ['Austria', '833,00 EUR'],
  DK: ['Dania', '935,00 EUR'],
};

const CONSENT = `Wyrażam dobrowolną zgodę na przetwarzanie moich danych osobowych podanych w niniejszym formularzu, przez ${refundPartner.name}`;
/**
 * Begins with the short text, so that unfolding it in the form continues the same sentence.
 */
const FULL_CONSENT = `${CONSENT} ${refundPartner.details}, jako administratora danych, zgodnie z rozporządzeniem Parlamentu Europejskiego i Rady (UE) 2016/679 (RODO), w celu przygotowania i przedstawienia mi, za pomocą podanych danych kontaktowych, indywidualnych ofert usług podatkowych i świadczeniowych związanych z pracą poza Polską, a jeśli potwierdzę zainteresowanie - w celu przygotowania i zawarcia umowy, przez czas do tego niezbędny, oraz na takie samo przetwarzanie przez firmy współpracujące z administratorem.`;

/** What the person types; it stays with the taxpayer's data, so that he types it once. */
interface Contact extends DBPersonCompany {
  senderTitle?: string;
  /**
   * Not typed: `init` sets it from the country code, and its field is disabled.
   */
  nazwaKraju?: string;
  phone?: string;
  mail?: string;
  /**
   * Not part of the request. The required checkbox stops `commit` instead, so nothing is sent
   * without it.
   */
  przetwarzanieDanych?: boolean;
}

interface KrajeTraveloProps {
  data: Contact;
  /**
   * Must be a key of `SAMPLES`, as `init` and the rendering index it without a check. It also
   * picks the image, so a new country needs both an entry there and a `travelo-` file.
   */
  countryCode: string;
}

interface KrajeTraveloState {
  showMoreText: boolean;
  /**
   * Disables the button while a request is under way, against sending twice.
   */
  isSending: boolean;
}

/** Has a partner call the taxpayer who may get back tax from abroad. */
export class KrajeTravelo extends BaseModalPage<KrajeTraveloProps, KrajeTraveloState> {
  /**
   * A static field hides the inherited one entirely, so the base defaults are spread in before the
   * title.
   */
  static override defaultProps = { ...BaseModalPage.defaultProps, title: 'Zwrot podatku z zagranicy' };

  private readonly _form = createRef<BaseForm>();

  override getInitialState(): KrajeTraveloState {
    return { showMoreText: false, isSending: false };
  }

  /**
   * Writes to the data before the form shows them. The country is replaced each time, since the
   * data may still hold the one from an earlier window.
   */
  override init(props: KrajeTraveloProps & BaseModalPageProps): void {
    super.init(props);
    const { countryCode, data } = props;
    // Leaves out a missing part, so that a first name alone gives `Jan` with no trailing space.
    const name = [data.pierwszeImie, data.nazwisko].filter(Boolean).join(' ');
    data.nazwaKraju = SAMPLES[countryCode][0];
    // The name from the return wins over one typed here earlier, which stays only when the return
    // has neither part. The mail address follows the same order, with the one from `DriveManager`
    // first.
    data.senderTitle = name || data.senderTitle;
    data.mail = DriveManager.getUserEmail() || data.mail;
  }

  override renderContent(): ReactNode {
    const { countryCode, data } = this.props;
    const { isSending, showMoreText } = this.state;
    return (
      <div className="center-content">
        <div className="refund-page">
          <BaseForm ref={this._form} data={data}>
            <h2>Wpisz swoje dane, a nasz konsultant wkrótce się z Tobą skontaktuje</h2>
            <TextInputField name="senderTitle" label="Imię i nazwisko" required autocomplete="name" />
            <TextInputField name="nazwaKraju" label="Państwo" enabled={false} />
            <PhoneField name="phone" type={FieldTypes.TELEFON} label="Numer telefonu" required autocomplete="tel" />
            <TextInputField name="mail" type={FieldTypes.MAIL} label="Adres e-mail" required trim autocomplete="email" />
            <CheckBoxField
              name="przetwarzanieDanych"
              required
              labelComponent={<>„{showMoreText ? FULL_CONSENT : `${CONSENT} ...`}”</>}
              errLabel="Zgoda na przetwarzanie danych"
            />
            <button type="button" className="link" onClick={this.showMore}>
              {showMoreText ? 'Mniej...' : 'Więcej...'}
            </button>
            <div className="buttonsVGroup">
              <Button className="mainButton" disabled={isSending} onClick={this.commit}>
                Wyślij
                <Icon className="rightIcon" modifier="white" icon={Icons.CHEVRON_RIGHT} size={16} />
              </Button>
            </div>
          </BaseForm>
          <aside>
            <div className="images">
              <Image src={Images.STRZALKI_TRAVELO} size={62} />
              <Image src={`./images/travelo/travelo-${countryCode}.svg`} size={62} />
            </div>
            <p>
              Zwrot podatku nawet do <b className="amount">{SAMPLES[countryCode][1].replaceAll(' ', '\u00a0')}*</b>
            </p>
            <p className="description">Wypełnij formularz, aby go odzyskać</p>
            <p>Pracując za granicą, możesz starać się nie tylko o zwrot podatku, ale także o zasiłki i świadczenia.</p>
            <p className="greenText">Weź z zagranicy to, co Ci się należy!</p>
            <p className="description">* Wyliczona kwota jest przybliżoną kwotą podatku do odzyskania</p>
          </aside>
        </div>
        <p className="description center-align">Usługa jest realizowana przez firmę {refundPartner.name}</p>
      </div>
    );
  }

  /**
   * The cast satisfies the type of the full state; React merges the result, so `isSending` keeps
   * its value.
   */
  readonly showMore = (): void => this.setState(({ showMoreText }) => ({ showMoreText: !showMoreText }) as KrajeTraveloState);

  /**
   * An arrow field, so that `this` holds when the button calls it. `validate` returns the list of
   * errors, and only an empty one lets the request go; `send` handles a failed request itself, so
   * its promise is not awaited.
   */
  readonly commit = (): void => {
    if (!this._form.current!.validate().length) void this.send();
  };

  async send(): Promise<void> {
    const { data } = this.props;
    // A slash divides the parts of the path, and even encoded as `%2F` a server may take it for a
    // divider. `Jan/J.` becomes `Jan J.`, in the stored data too.
    data.senderTitle = data.senderTitle!.replaceAll('/', ' ');
    const { mail, nazwaKraju, phone, senderTitle } = data;
    // Made from the address as it stands, before encoding, and must use the same `mail` that goes
    // into the path.
    const token = MD5Util.getMD5(refundPartner.key + mail);
    // The position of each part gives its meaning, so the order must stay. Each is encoded on its
    // own, before joining, to keep the slashes between them as the only dividers: `@` turns into
    // `%40`. The form requires these fields; an undefined one would be sent as the word
    // `undefined`.
    const path = [token, mail, phone, senderTitle, nazwaKraju].map((part) => encodeURIComponent(part!)).join('/');
    this.setState({ isSending: true });
    try {
      await BaseService.load(`${Config.SECURE_URL}/brisko/travelo/${path}`, { absoluteUrl: true, responseType: 'text' });
    } catch {
      Dialogs.showNotify('Nie udało się wysłać wiadomości do Travelo', { style: MessageStyle.STYLE_ERROR });
      // Skips the success steps below, but `finally` still runs and enables the button again.
      return;
    } finally {
      // The person may have closed the window while the request was running, and a disposed page
      // must not have its state set.
      if (!this.disposed) this.setState({ isSending: false });
    }
    // Reached only after a successful request, so failures are not counted.
    Stats.trackEvent(StatEvents.APP_SEND_MAIL_KRAJE_TRAVELO);
    Dialogs.showNotify('Wiadomość została poprawnie wysłana do Travelo');
    this.close(true);
  }
}
