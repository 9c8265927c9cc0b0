import type { XMLTree } from '#util/XMLWriter';

/** An attachment of an e-declaration, of a variant whose positions and namespace are published. */
export interface Attachment {
  /** "PIT/ZG (8)". */
  symbol: string;
  namespace: string;
  /** What the form's code tells of the tax, as attributes. */
  tax?: XMLTree;
  /** Whom it concerns, where it says so itself. */
  persons?: XMLTree;
  positions: [position: number, text: string][];
}

/** The attachments as the declaration holds them: each form is an element with a namespace of its own. */
export function writeAttachments(attachments: readonly Attachment[]): XMLTree | undefined {
  const written: Record<string, XMLTree[]> = {};
  for (const { symbol, namespace, tax, persons, positions } of attachments) {
    const [, name, variant] = /^(.*) \((\d+)\)$/.exec(symbol)!;
    const element = `zal:Zalacznik_${name.replace('/', '_')}`;
    written[element] ??= [];
    written[element].push({
      '@xmlns:zal': namespace,
      'zal:Naglowek': {
        'zal:KodFormularza': { '@kodSystemowy': symbol, ...tax, '@wersjaSchemy': '1-0E', '#text': name },
        'zal:WariantFormularza': variant,
      },
      ...persons,
      'zal:PozycjeSzczegolowe': Object.fromEntries(positions.map(([position, text]) => [`zal:P_${position}`, text])),
    });
  }
  return attachments.length ? written : undefined;
}
