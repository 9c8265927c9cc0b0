import { ZelvoActions } from '#actions/ZelvoActions';
import { askToClose } from '#kreator/askToClose';
import { ZelvoControllerState } from '#kreator/ZelvoControllerState';
import { AppRouter } from '#routing/AppRouter';

/** Where the user wants to go instead of the wizard, while he is asked whether he means it. */
let destination: string | null = null;

/**
 * Whether the address may lead to this route. Back, a link or a typed address leave the wizard only once the user has
 * agreed, or has changed nothing; a step of the wizard shows only while one runs.
 */
export function validateZelvoHashChange(route: string): boolean {
  const isStep = /kreator[/-]/.test(route);
  if (!ZelvoControllerState.kreator) {
    if (isStep) AppRouter.setHash('');
    return !isStep;
  }
  if (isStep && !AppRouter.hasPage(route)) {
    // Back may lead to a step that the return no longer has.
    AppRouter.routerReplace(AppRouter.currentFullRoute!);
    return false;
  }
  if (!route) return true;
  if (isStep) return ZelvoControllerState.kreator.admits(route);
  // Whoever stays while the wizard is on its way stays on the page before it.
  if (route === AppRouter.currentRoute) return true;
  const isAsked = destination !== null;
  destination = route;
  if (!isAsked) askToLeave();
  return false;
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
