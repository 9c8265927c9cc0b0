import { T } from '#texts/T';
import { Dialogs } from './Dialogs';

/** What came of some of the things in a file. */
export interface ImportSection {
  heading?: string;
  /** How the heading is coloured. */
  kind?: 'error' | 'warning';
  lines: readonly string[];
}

/** So many lines can be read; of more there is the number. */
const MAX_LINES = 20;

/** Tells what an import has taken in and what not. The lines hold what others have written, and are no markup. */
export function showImportReport(sections: readonly ImportSection[], empty: string, title = T.information): Promise<void> {
  const filled = sections.filter(({ lines }) => lines.length > 0);
  return Dialogs.alert(filled.length ? filled.map(drawSection) : empty, { title });
}

function drawSection({ heading, kind, lines }: ImportSection) {
  const rest = lines.length - MAX_LINES;
  return (
    <div key={heading ?? lines[0]} className="import-report">
      {heading && <div className={kind && `${kind}-item`}>{heading}</div>}
      {lines.slice(0, MAX_LINES).map((line, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a line is known by its place
        <div key={index}>{line}</div>
      ))}
      {rest > 0 && <div>i {rest} więcej</div>}
    </div>
  );
}
