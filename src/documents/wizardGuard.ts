import { ZelvoActions } from '#actions/ZelvoActions';
import { ZelvoControllerState } from '#kreator/ZelvoControllerState';
import { AppRouter } from '#routing/AppRouter';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';

/** Where the user wants to go instead of the wizard, while he is asked whether he means it. */
let destination: string | null = null;

/**
 * Whether the address may lead to this route. Back, a link or a typed address leave the wizard only once the user has
 * agreed; a step of the wizard shows only while one runs.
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
  if (!route || isStep) return true;
  const isAsked = destination !== null;
  destination = route;
  if (!isAsked) askToLeave();
  return false;
}

function askToLeave(): void {
  const stay = () => {
    destination = null;
    AppRouter.routerPush(AppRouter.currentRoute!);
  };
  const leave = () => {
    const route = destination!;
    destination = null;
    ZelvoActions.closeKreator(false);
    AppRouter.routerPush(route, true);
  };
  Dialogs.confirm('Czy na pewno zamknąć kreator deklaracji?', stay, leave, T.question, T.no, T.yes, true, undefined, true, stay);
}
