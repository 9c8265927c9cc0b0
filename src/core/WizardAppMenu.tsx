import type { ReactNode } from 'react';
import { ActionsTypes } from '#actions/ActionsTypes';
import { ZelvoActions } from '#actions/ZelvoActions';
import { Config } from '#settings/Config';
import { DeviceUtil } from '#settings/DeviceUtil';
import { Views } from '#settings/Views';
import type { MenuItemVO } from '#ui/MenuItemVO';
import { Actions } from './Actions';
import { AppMenu, type AppMenuState } from './AppMenu';
import { GOVItem } from './GOVItem';
import { ports } from './ports';

/** The wizard draws its steps itself; when they change, the menu has to be drawn again. */
export interface WizardAppMenuState extends AppMenuState {
  isKreator: boolean;
  oswiadczenie: boolean;
  wizardMenu: { url: string; label: string }[];
}

/** Entries that start the wizard, or lead back into the one that runs. */
const WIZARD_ENTRIES: string[] = [ActionsTypes.START_KREATOR_PIT, 'kreatorProsty', Views.TWOJ_EPIT];

/** Window heights from which there is room for an advert. */
const ADVERT_HEIGHT = 670;

/** The main menu of an edition with the PIT wizard: the steps of the running wizard stand in it. */
export class WizardAppMenu extends AppMenu<WizardAppMenuState> {
  override readState(): WizardAppMenuState {
    const base = super.readState();
    const wizard = ports.wizard();
    const isDesktop = DeviceUtil.isDesktopOnline();
    const isFree = !wizard || wizard.currentStep?.url === Views.TWOJ_EPIT;
    const showPartner = base.isPartner && (isFree || isDesktop);
    const showOPP = Boolean(Config.OPP_CONFIG?.id) && isFree && !showPartner;
    const showGOV = Boolean(Config.GOV_CONFIG);
    const hasRoom = !showOPP && window.innerHeight > ADVERT_HEIGHT;
    return {
      ...base,
      showPartner,
      showOPP,
      showGOV,
      showAdvert: hasRoom && (Config.isBrisko() ? !showGOV && (isFree || isDesktop) : !showPartner && (!wizard || isDesktop)),
      isKreator: Boolean(wizard),
      oswiadczenie: Boolean(wizard?.dane?.oswiadczenie),
      wizardMenu: (wizard?.currentMenuSteps ?? []).map(({ label, url }) => ({ label, url })),
    };
  }

  override renderMenu(): ReactNode {
    const entries = this.getActions();
    const wizardAt = entries.findIndex(({ id }) => id === ActionsTypes.START_KREATOR_PIT);
    const end = wizardAt < 0 ? entries.length : wizardAt + 1;
    return (
      <>
        {this.renderList(entries.slice(0, end))}
        {ports.wizardSteps()}
        {this.renderList(entries.slice(end))}
      </>
    );
  }

  override renderBoxes(): ReactNode {
    const { oppLogoSize, showGOV, showOPP } = this.state;
    return (
      <>
        {showOPP && ports.oppCard(oppLogoSize)}
        {showGOV && <GOVItem data={Config.GOV_CONFIG} />}
      </>
    );
  }

  override menuChange(item: MenuItemVO): void {
    const id = item.id!;
    const wizard = ports.wizard();
    const [first] = wizard?.currentMenuSteps ?? [];
    if (!WIZARD_ENTRIES.includes(id)) {
      super.menuChange(item);
      return;
    }
    this.hideOverPage();
    if (!wizard) startWizard(id);
    else if (first) wizard.goToStepUrl(first.url);
  }
}

/** Once an unsaved new form is settled. */
function startWizard(id: string): void {
  const start = () => ZelvoActions.startKreator(null, false, id === 'kreatorProsty', id === Views.TWOJ_EPIT);
  Actions.openView('', start);
}
