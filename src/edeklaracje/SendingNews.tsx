import type { ReactNode } from 'react';
import { FormActions } from '#actions/FormActions';
import { DataService } from '#data/DataService';
import { loadDocument } from '#documents/loadDocument';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import type { DBForm } from '#model/DBForm';
import { EdeklaracjeStatuses } from '#model/EdeklaracjeStatuses';
import { T } from '#texts/T';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';
import { ViewComponent } from '#ui/ViewComponent';
import { now } from '#util/clock';
import { DataFormatter } from '#util/DataFormatter';
import { mendSent } from './mendSent';

const { getStatusInfoByType, STATUS_ERROR, STATUS_PENDING, STATUS_SUCCESS } = EdeklaracjeStatuses;
const EVENTS = [AppEvent.DB_ITEM_UPDATED, AppEvent.DB_ITEM_REMOVED, AppEvent.DB_PROFILE_LOADED, AppEvent.DB_COLLECTION_LOADED];
/** Milliseconds for which an answer of the office is news; then the row of the document tells enough. */
const FRESH = 24 * 3_600_000;
const MAX_SHOWN = 3;
/** What the taxpayer can mend by himself, and where in the return. */
const STEPS: Record<number, string> = { 411: 'sposob-opodatkowania', 414: 'podsumowanie' };

/** Tells above the list how the latest sendings stand: on their way, received, or refused and why. */
export class SendingNews extends ViewComponent<object, { forms: DBForm[] }> {
  private static _shown: SendingNews | null = null;

  /** Whether the user has the state of this document before him. */
  static tellsOf({ id }: DBForm): boolean {
    return Boolean(SendingNews._shown?.state.forms.some((form) => form.id === id));
  }

  override getInitialState() {
    return { forms: [] as DBForm[] };
  }

  override componentMounted(): void {
    SendingNews._shown = this;
    for (const type of EVENTS) AppDispatcher.addEventListener(type, () => void this._read(), this);
    void this._read();
  }

  override dispose(): void {
    super.dispose();
    if (SendingNews._shown === this) SendingNews._shown = null;
    AppDispatcher.removeObjectListeners(this);
  }

  private async _read(): Promise<void> {
    const profileId = DataService.getCurrentProfileID();
    const options = { profileId, headerOnly: true };
    const list =
      profileId && (await DataService.currentService!.getCollection(DataService.TABLE_FORMS, options).catch(() => null));
    if (!this.disposed) this.setState({ forms: list ? findNews(list.source) : [] });
  }

  override render(): ReactNode {
    return (
      <div className="SendingNews" role="status">
        {this.state.forms.map((form) => (
          <section key={form.id}>
            <Icon icon={getStatusInfoByType(form.temp_edeklaracjaStatusType)!.icon} size={32} />
            <div>{renderNews(form)}</div>
          </section>
        ))}
      </div>
    );
  }
}

/** What is under way, and what has been answered within a day; the latest first. */
function findNews(forms: readonly DBForm[]): DBForm[] {
  const timeOf = ({ meta_header: { edekl } }: DBForm) => new Date(edekl?.dateReceive ?? edekl?.dateSend ?? 0).getTime();
  const isNews = (form: DBForm) => {
    const type = form.meta_header.edekl && form.temp_edeklaracjaStatusType;
    const isAnswered = type === STATUS_SUCCESS || type === STATUS_ERROR;
    return type === STATUS_PENDING || (isAnswered && now().getTime() - timeOf(form) < FRESH);
  };
  return forms
    .filter(isNews)
    .sort((one, other) => timeOf(other) - timeOf(one))
    .slice(0, MAX_SHOWN);
}

function renderNews(form: DBForm): ReactNode {
  const { dateReceive, dateSend, status, statusOpis } = form.meta_header.edekl!;
  const type = form.temp_edeklaracjaStatusType;
  const show = () => FormActions.showXML(form);
  if (type === STATUS_PENDING) {
    return (
      <>
        <b>{form.title}: w drodze do urzędu</b>
        <p>
          Wysłana {dateOf(dateSend)}. Urząd potwierdza odbiór zwykle w kilka minut, czasem po kilku godzinach. Możesz zamknąć
          program: potwierdzenie (UPO) odbierze się samo.
        </p>
      </>
    );
  }
  if (type === STATUS_SUCCESS) {
    return (
      <>
        <b>{form.title}: urząd potwierdził odbiór</b>
        <p>{dateOf(dateReceive)}</p>
        <Button modifier="outline" onClick={show}>
          Pokaż potwierdzenie (UPO)
        </Button>
      </>
    );
  }
  const step = STEPS[status];
  const mend = async () => mendSent(await loadDocument(form), step);
  return (
    <>
      <b>{form.title}: urząd nie przyjął deklaracji</b>
      <p>{status === 411 ? T.edeklaracjeStatus411 : statusOpis}</p>
      <Button modifier="outline" onClick={step ? mend : show}>
        {step ? 'Popraw wpisane dane' : 'Zobacz, co zrobić'}
      </Button>
    </>
  );
}

const dateOf = (date: Date | string | null): string => DataFormatter.getDefaultDateView(new Date(date ?? ''));
