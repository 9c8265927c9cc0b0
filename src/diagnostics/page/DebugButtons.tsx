import { Button } from '#ui/Button';

/** A row of buttons, each by its label. */
export function DebugButtons({ actions }: { actions: Record<string, () => unknown> }) {
  return (
    <div className="row">
      {Object.entries(actions).map(([label, run]) => (
        <Button key={label} modifier="quiet" onClick={run}>
          {label}
        </Button>
      ))}
    </div>
  );
}
