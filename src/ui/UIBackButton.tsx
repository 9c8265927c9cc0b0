import type { MouseEvent } from 'react';
import { Icons } from '#settings/Icons';
import { T } from '#texts/T';
import { Button } from './Button';
import { Icon } from './Icon';

/** The arrow at the left of a toolbar that leads back. */
export function UIBackButton({ onClick }: { onClick: (event: MouseEvent<HTMLElement>) => void }) {
  return (
    <Button title={T.goBack} modifier="toolbar" onClick={onClick}>
      <Icon modifier="white" icon={Icons.ARROW_LEFT} />
    </Button>
  );
}
