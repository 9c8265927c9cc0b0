import { ActionVO } from '#actions/ActionVO';
import { AppController } from '#actions/AppController';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';
import { Actions } from './Actions';

interface ActionButtonProps {
  /** A type or a command; what the menus do not offer has no button either. */
  action: string | ActionVO;
  iconOnly?: boolean;
}

/** One entry of the application's menus as a button. */
export function ActionButton({ action, iconOnly }: ActionButtonProps) {
  const [entry] = Actions.getAppActions([action]);
  if (!entry) return null;
  const run = () => AppController.handleAction(typeof action === 'string' ? new ActionVO(action) : action);
  const label = entry.title ?? '';
  if (iconOnly) return <Icon className="ActionButton" icon={entry.icon} title={entry.tooltip ?? label} onClick={run} />;
  return (
    <Button className="ActionButton" modifier="quiet" data-testid="actionButton" onClick={run}>
      {entry.icon && <Icon icon={entry.icon} />}
      {label}
    </Button>
  );
}
