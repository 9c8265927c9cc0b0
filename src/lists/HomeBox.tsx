import type { MouseEvent, ReactNode } from 'react';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';

interface HomeBoxProps {
  className?: string;
  /** The step that most visitors come for. */
  main?: boolean;
  title: ReactNode;
  icon: string;
  /** Text of the button; without one the box is a short cut to the links in it. */
  label?: string;
  onClick: () => void;
  children?: ReactNode;
}

/** One thing to do on the start page: a press anywhere on it does the same as its button. */
export function HomeBox({ children, className, icon, label, main, onClick, title }: HomeBoxProps) {
  return (
    // biome-ignore lint/a11y: a short cut to the button and the links inside
    <div className={['box', main && 'main', className].filter(Boolean).join(' ')} onClick={onClick}>
      <div>
        <h2>{title}</h2>
        <p>{children}</p>
      </div>
      {label && (
        <Button className="mainButton" modifier={main ? 'cta' : 'outline'} onClick={apart(onClick)}>
          <Icon icon={icon} size={main ? 32 : 18} />
          {label}
        </Button>
      )}
    </div>
  );
}

/** A link within a box, which leads elsewhere than the box. */
export function HomeLink({ children, onClick }: { children: ReactNode; onClick: () => void }) {
  return (
    <button type="button" className="link" onClick={apart(onClick)}>
      {children}
    </button>
  );
}

/** The box around does not act as well. */
export function apart(onClick: () => void) {
  return (event: MouseEvent) => {
    event.stopPropagation();
    onClick();
  };
}
