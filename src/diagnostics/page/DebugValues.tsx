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
