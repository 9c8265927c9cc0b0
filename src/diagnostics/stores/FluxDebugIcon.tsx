import { useEffect } from 'react';
import { AppStore } from '#actions/AppStore';
import { Icons } from '#settings/Icons';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';
import { PopupManager } from '#ui/PopupManager';
import { installTestHook } from '../autotest/installTestHook';
import { FluxDebugViewerDialog } from './FluxDebugViewerDialog';

/** Opens the viewer of all stores. */
export function FluxDebugIcon() {
  useEffect(installTestHook, []);
  const show = () => PopupManager.instance?.addOverlay(<FluxDebugViewerDialog store={AppStore.instance} />);
  return (
    <Button className="FluxDebugIcon" modifier="icon" tooltip="Stan aplikacji" onClick={show}>
      <Icon icon={Icons.DEBUG} />
    </Button>
  );
}
