import { useRef } from 'react';
import { Icons } from '#settings/Icons';
import { Icon } from '#ui/Icon';
import { PopupManager } from '#ui/PopupManager';
import { FieldAction } from './FieldAction';

interface CalendarActionProps {
  /** The overlay of the calendar. */
  uid: string;
  onOpen: () => void;
}

/** The button that opens and closes the calendar of a field. */
export function CalendarAction({ onOpen, uid }: CalendarActionProps) {
  // The press has closed an open calendar before the button acts.
  const wasOpen = useRef(false);
  return (
    <FieldAction
      className="CalendarAction"
      label="Kalendarz"
      mouseOnly
      onPointerDown={() => {
        wasOpen.current = PopupManager.instance?.hasOverlay(uid) ?? false;
      }}
      onPress={() => wasOpen.current || onOpen()}
    >
      <Icon icon={Icons.CALENDAR} size={20} />
    </FieldAction>
  );
}
