import { SimpleMenuItem, type SimpleMenuItemProps } from './SimpleMenuItem';

/** A menu entry drawn as a button; its children always open in a popover. */
export function MenuButton({
  className,
  'data-testid': testId = 'MenuButton',
  ...props
}: SimpleMenuItemProps & { className?: string }) {
  return (
    <SimpleMenuItem
      popoverClassName="MenuButtonPopover"
      expandable={false}
      {...props}
      className={className ? `MenuButton ${className}` : 'MenuButton'}
      data-testid={`${testId}-Button`}
      menuButton
    />
  );
}
