import { ZelvoActions } from '#actions/ZelvoActions';
import { askToClose } from '#kreator/askToClose';
import { ZelvoControllerState } from '#kreator/ZelvoControllerState';
import { AppRouter } from '#routing/AppRouter';
import { AppRoutes } from '#routing/AppRoutes';
import { HasherUtil } from '#routing/HasherUtil';
import { ZelvoModel } from '#settings/ZelvoModel';

/** Where the user wants to go instead of the wizard, while he is asked whether he means it. */
let destination: string | null = null;

const isStep = (route: string) => /kreator[/-]/.test(route);

/** The forms edition lets go of a document once its editor is left. */
export function validateHashChange(route: string): boolean {
  if (AppRouter.includesView('editor') && !route.includes('editor')) ZelvoModel._tempLastFormEdit = null;
  return !isStep(route) || admitsStep(route);
}

/**
 * Whether the address may lead to this route. Back, a link or a typed address leave the wizard only once the user has
 * agreed, or has changed nothing.
 */
export function validateZelvoHashChange(route: string): boolean {
  if (isStep(route)) return admitsStep(route);
  // Whoever stays while the wizard is on its way stays on the page before it.
  if (!ZelvoControllerState.kreator || !route || route === AppRouter.currentRoute) return true;
  const isAsked = destination !== null;
  destination = route;
  if (!isAsked) askToLeave();
  return false;
}

/** A step of the wizard shows only while one runs that has it. */
function admitsStep(route: string): boolean {
  const { kreator } = ZelvoControllerState;
  if (kreator && AppRouter.hasPage(route)) return kreator.admits(route);
  // Back may lead to a step that the return no longer has.
  if (kreator) AppRouter.routerReplace(AppRouter.currentFullRoute!);
  else passOver();
  return false;
}

/** The wizard has ended: Back leads to the start page in place of its last step, and then to the page before its first one. */
function passOver(): void {
  const { DEFAULT_ROUTE } = AppRoutes;
  AppRouter.routerReplace(DEFAULT_ROUTE);
  if (AppRouter.currentRoute === DEFAULT_ROUTE) HasherUtil.stepBack();
}

async function askToLeave(): Promise<void> {
  const leaves = !ZelvoControllerState.kreator?.hasChanges || (await askToClose());
  const route = destination!;
  destination = null;
  if (leaves) {
    ZelvoActions.closeKreator(false);
    AppRouter.routerPush(route, true);
  } else AppRouter.routerPush(AppRouter.currentRoute!);
}
