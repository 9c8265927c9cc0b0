import type { ReactNode } from 'react';
import { FieldHeader } from '#fields/FieldHeader';
import { Button } from '#ui/Button';

/** A part of the debug page under its heading. */
export function DebugPanel({ children, title }: { children: ReactNode; title: string }) {
  return (
    <section className="DebugPanel">
      <FieldHeader sep label={title} />
      {children}
    </section>
  );
}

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

/** What there is to know, a line each. */
export function DebugValues({ values }: { values: Record<string, unknown> }) {
  return (
    <dl>
      {Object.entries(values).map(([label, value]) => (
        <div key={label}>
          <dt>{label}</dt>
          <dd>{typeof value === 'boolean' ? (value ? 'TAK' : 'NIE') : String(value ?? '')}</dd>
        </div>
      ))}
    </dl>
  );
}

/** Hands over a chosen file; the same one may be chosen again. */
export function DebugFile({ accept, label, onFile }: { accept?: string; label: string; onFile: (file: File) => unknown }) {
  return (
    <label className="DebugFile">
      <b>{label}</b>
      <input
        type="file"
        accept={accept}
        onChange={({ target }) => {
          const [file] = target.files!;
          target.value = '';
          if (file) onFile(file);
        }}
      />
    </label>
  );
}
