import type { ReactNode } from 'react';
import { ActionCommands } from '#actions/ActionCommands';
import { FormActions } from '#actions/FormActions';
import { ZelvoActions } from '#actions/ZelvoActions';
import { BasePage, type BasePageState } from '#core/BasePage';
import { DataService } from '#data/DataService';
import type { DBProfile } from '#data/DBProfile';
import { LoadCollectionOperation } from '#data/LoadCollectionOperation';
import { OPPDef } from '#data/OPPDef';
import { BriskoActions } from '#documents/BriskoActions';
import { KavelDriveManager } from '#drive/KavelDriveManager';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { fetchPart } from '#lib/late';
import { StatEvents } from '#log/StatEvents';
import { Stats } from '#log/Stats';
import { BriskoCollections } from '#model/BriskoCollections';
import type { DBForm } from '#model/DBForm';
import { DBFormDef } from '#model/DBFormDef';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { AppRouter } from '#routing/AppRouter';
import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { SettingsModel } from '#settings/SettingsModel';
import { Views } from '#settings/Views';
import { T } from '#texts/T';
import { Image } from '#ui/Image';
import { Images } from '#ui/Images';
import { InlineNotifyItem } from '#ui/InlineNotifyItem';
import { PopupManager } from '#ui/PopupManager';
import { DataFormatter } from '#util/DataFormatter';
import { format } from '#util/format';
import { AdvertBanner } from './AdvertBanner';
import { CloudHomeBox } from './CloudHomeBox';
import { HomeBox, HomeLink } from './HomeBox';
import { ProfileYearChooser } from './ProfileYearChooser';
import { ZelvoDowolneOPP } from './ZelvoDowolneOPP';

const SENT = 200;
const EVENTS = [AppEvent.DB_PROFILE_LOADED, AppEvent.DB_INITIALIZED, AppEvent.DB_CLEARED, AppEvent.DB_COLLECTION_LOADED];
const DOCUMENT_EVENTS = [AppEvent.DB_ITEM_UPDATED, AppEvent.DB_ITEM_REMOVED];

/** Where a taxpayer begins: the wizard, the returns of the year, what else there is to do. */
export class HomePage extends BasePage<object, { forms: DBForm[] }> {
  /** The dialog on the simulator has been shown since the start. */
  static SYMULATOR_POKAZANY_KOMUNIKAT = false;

  override getInitialState(): BasePageState & { forms: DBForm[] } {
    return { ...super.getInitialState(), forms: [] };
  }

  private _rereading: ReturnType<typeof setTimeout> | undefined;

  override init(): void {
    for (const type of EVENTS) AppDispatcher.addEventListener(type, () => this._updateForms(), this);
    // An import or the drive changes many documents at once.
    const rereadSoon = () => {
      clearTimeout(this._rereading);
      this._rereading = setTimeout(() => void this._readForms(), 100);
    };
    for (const type of DOCUMENT_EVENTS) AppDispatcher.addEventListener(type, rereadSoon, this);
    this._updateForms();
  }

  override dispose(): void {
    super.dispose();
    clearTimeout(this._rereading);
    AppDispatcher.removeObjectListeners(this);
  }

  override renderContent(): ReactNode {
    const year = DataService.currentYear;
    const canShowDesktop = OPPDef.canShowDesktopVersion();
    const isPrepared = Config.TWOJEPIT_TYPE === 1 && Config.TWOJEPIT_AVAILABLE && year === Config.AKTUALNY_ROK;
    const isCorrection = Config.isKorektaTEP();
    // Once the return is sent, there is nothing to load any more.
    const isSent = isCorrection && this.state.forms.some(({ temp_edeklaracjaStatus }) => temp_edeklaracjaStatus === SENT);
    return (
      <div className="pages-homePage">
        <ProfileYearChooser />
        <div className="boxes">
          {ZelvoUtils.isSymulator(year) ? (
            <InlineNotifyItem type={InlineNotifyItem.TYPE_WARNING_BIG} content={format(T.symulatorBanner, year)} />
          ) : (
            <AdvertBanner type="home" />
          )}
          <HomeBox main title={`KREATOR PIT za ${year} rok`} icon={Icons.WIZARD} label="Uruchom" onClick={startWizard}>
            {T.homeKreator}
            {isPrepared && canShowDesktop && (
              <>
                <br />
                Nie chcesz korzystać z kreatora? <HomeLink onClick={offerDesktop}>Przejdź do aktywnych deklaracji</HomeLink>
              </>
            )}
          </HomeBox>
          {canShowDesktop && (!isPrepared || isSent) && (
            <HomeBox title="AKTYWNE DEKLARACJE" icon={Icons.ARROW_DOWN} label="Pobierz" onClick={offerDesktop}>
              Dostępne w aplikacji Zelvo na pulpit: <u>PIT-37</u>, <u>PIT-36</u>, <u>PIT-36L</u>, <u>PIT-28</u>, <u>PIT-38</u>,{' '}
              <u>PIT-39</u>, <HomeLink onClick={createZAP3}>ZAP-3</HomeLink>, <u>NIP-7</u> i inne.
            </HomeBox>
          )}
          {isPrepared && !isSent && (
            <HomeBox
              className="twojEpit"
              title={
                <>
                  <Image src={Images.TWOJ_EPIT_ICON_64} size={24} /> {isCorrection ? 'Skoryguj' : 'Wczytaj'} Twój e-PIT za {year}{' '}
                  rok
                </>
              }
              icon={Icons.CHECK}
              label={isCorrection ? 'Skoryguj' : 'Sprawdź'}
              onClick={loadPreparedReturn}
            >
              {T.twojEpitEpitHome}
            </HomeBox>
          )}
          {this._renderDeclarations(year)}
          <CloudHomeBox />
        </div>
        <ZelvoDowolneOPP />
      </div>
    );
  }

  private _renderDeclarations(year: string): ReactNode {
    const count = this.state.forms.length;
    const neighbour = getNeighbour(Number(year));
    const unknown = { awaited: T.driveListAwaited, failed: T.driveListFailed, done: '' }[KavelDriveManager.i?.listing ?? 'done'];
    return (
      <HomeBox
        title={`MOJE DEKLARACJE za ${year} rok`}
        icon={Icons.ARROW_RIGHT}
        label={count ? 'Przejdź' : undefined}
        onClick={showDeclarations}
      >
        {count ? (
          <>
            Posiadasz{' '}
            <HomeLink onClick={showDeclarations}>{DataFormatter.getValidForm(count, DataFormatter.FORMAT_DEKLARACJE)}</HomeLink>{' '}
            za {year} rok.
          </>
        ) : unknown ? (
          unknown
        ) : (
          <>
            Nie posiadasz deklaracji za {year} rok. <HomeLink onClick={startWizard}>Utwórz pierwszą deklarację</HomeLink>.
          </>
        )}
        {neighbour && (
          <>
            <br />
            Zobacz również <HomeLink onClick={() => showDeclarationsOf(neighbour)}>deklaracje za {neighbour.year} rok</HomeLink>.
          </>
        )}
      </HomeBox>
    );
  }

  private async _updateForms(): Promise<void> {
    const year = DataService.currentYear;
    Stats.trackActionEvent(StatEvents.UI_PROFILE_CHOOSER, year);
    if (ZelvoUtils.isSymulator(year)) explainSimulator();
    await this._readForms();
  }

  private async _readForms(): Promise<void> {
    const profileId = DataService.getCurrentProfileID();
    if (!profileId) {
      this.setState({ forms: [] });
      return;
    }
    try {
      const { source } = await DataService.currentService!.getCollection(DataService.TABLE_FORMS, {
        profileId,
        headerOnly: true,
      });
      if (profileId === DataService.getCurrentProfileID()) this.setState({ forms: source });
    } catch (fault) {
      console.warn('HomePage._readForms', fault);
    }
  }
}

/** The same taxpayer's profile of the year before the newest one, else of the year after. */
function getNeighbour(year: number): DBProfile | null {
  const service = DataService.currentService;
  const title = service?.currentProfile?.title;
  return title ? service.findProfile(title, year === Config.PROFILE_YEARS.at(-1) ? year - 1 : year + 1) : null;
}

function startWizard(): void {
  ZelvoActions.startKreator();
}

function loadPreparedReturn(): void {
  ZelvoActions.startKreator(null, false, false, true);
}

function offerDesktop(): void {
  BriskoActions.przejdzDoZelvoDesktop(null);
}

function showDeclarations(): void {
  AppRouter.routerPush(Views.MOJE_DEKLARACJE);
}

function showDeclarationsOf(profile: DBProfile): void {
  DataService.loadProfile(DataService.currentService!, profile).then(showDeclarations, ActionCommands.handleServiceFault);
}

async function createZAP3(): Promise<void> {
  const { defDruki } = BriskoCollections.instance;
  await new LoadCollectionOperation(defDruki).asyncExecute();
  const formDef = defDruki.getItemById(DBFormDef.ZAP_3);
  if (formDef) FormActions.create(formDef);
}

/** Tells once in a run that the year can be tried out but not sent yet, unless the user has heard enough of it. */
async function explainSimulator(): Promise<void> {
  if (HomePage.SYMULATOR_POKAZANY_KOMUNIKAT || SettingsModel.getProperty(SettingsModel.SYMULATOR_START_DIALOG)) return;
  HomePage.SYMULATOR_POKAZANY_KOMUNIKAT = true;
  const { KreatorSymulatorDialog } = await fetchPart(() => import('#kreator/pages/KreatorSymulatorDialog'));
  PopupManager.instance?.addOverlay(<KreatorSymulatorDialog rok={Config.AKTUALNY_ROK} />);
}
