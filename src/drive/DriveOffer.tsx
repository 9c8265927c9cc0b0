import type { ReactNode } from 'react';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';

/** A drive, as it is offered to those who are not logged in there. */
export interface OfferedDrive {
  account: string;
  /** Why one should. */
  reason: ReactNode;
  logIn: () => void;
  register: () => void;
  /** What one has from it: a line that leads to the others, each with its icon. */
  benefits: ReactNode;
  lines: [icon: string, text: ReactNode][];
}

/** What a drive is good for, with the ways to it. The prompt around closes first: whatever waits for it goes on. */
export function DriveOffer({ close, drive }: { close: () => void; drive: OfferedDrive }) {
  const { account, benefits, lines, logIn, reason, register } = drive;
  const go = (way: () => void) => () => {
    close();
    way();
  };
  return (
    <div className="DriveOffer">
      <p>{reason}</p>
      <div className="ways">
        <div>
          <p>
            <b>Masz konto {account}?</b> Zaloguj się, aby bezpiecznie przechowywać swoje dane.
          </p>
          <Button modifier="outline" onClick={go(logIn)}>
            Zaloguj się
          </Button>
        </div>
        <div>
          <p>
            <b>Nie masz konta?</b> Zarejestruj się za darmo teraz!
          </p>
          <Button onClick={go(register)}>Zarejestruj się</Button>
        </div>
      </div>
      <div className="benefits">
        <p>{benefits}</p>
        <ul>
          {lines.map(([icon, text]) => (
            <li key={icon}>
              <Icon icon={icon} size={32} />
              <span>{text}</span>
            </li>
          ))}
        </ul>
      </div>
    </div>
  );
}
