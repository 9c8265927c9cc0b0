import { Icons } from '#settings/Icons';
import { Icon } from '#ui/Icon';
import { labels } from '#ui/labels';
import { FieldAction } from './FieldAction';

/** Empties a field. The keyboard has its own keys for that. */
export function FieldDeselectAction({ onDeselect, size = 16 }: { onDeselect: () => void; size?: number }) {
  return (
    <FieldAction className="FieldDeselectAction" label={labels.clear} mouseOnly onPress={onDeselect}>
      <Icon icon={Icons.CLOSE} size={size} />
    </FieldAction>
  );
}
