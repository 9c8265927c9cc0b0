/** A piece of a formula's text. */
export interface Token {
  kind: 'name' | 'number' | 'text' | 'mark' | 'end';
  /** A name or mark as written; what a text says; a number's digits. */
  value: string;
  /** Where it begins, for messages. */
  at: number;
  /** A line break stands before it, which may end a statement. */
  onNewLine: boolean;
}

const KINDS = ['name', 'number', 'text', 'mark'] as const;
const TOKEN = new RegExp(
  [
    String.raw`([\p{L}_$][\p{L}\d_$]*)`,
    String.raw`((?:\d+\.?\d*|\.\d+)(?:[eE][+-]?\d+)?)(?![\p{L}\d_$])`,
    String.raw`("(?:[^"\\\n\r]|\\[^\n\r])*"|'(?:[^'\\\n\r]|\\[^\n\r])*')`,
    String.raw`([=!]==?|[<>+\-*/%]=|&&|\|\||\+\+|--|[{}()[\].;,?:=<>+\-*/%!])`,
  ].join('|'),
  'uy',
);
const BETWEEN = /(?:\s|\/\/.*)*/y;
const ESCAPES: Record<string, string> = { n: '\n', t: '\t', r: '\r' };

/** Cuts a formula into names, numbers, texts and marks. */
export function tokenize(text: string): Token[] {
  const tokens: Token[] = [];
  let at = 0;
  while (true) {
    BETWEEN.lastIndex = at;
    const between = BETWEEN.exec(text)![0];
    const onNewLine = /[\n\r]/.test(between);
    at += between.length;
    if (at === text.length) return [...tokens, { kind: 'end', value: '', at, onNewLine }];
    TOKEN.lastIndex = at;
    const match = TOKEN.exec(text);
    if (!match) throw new SyntaxError(`Unreadable at ${at}: ${text.slice(at, at + 20)}`);
    const kind = KINDS[match.slice(1).findIndex((part) => part !== undefined)];
    tokens.push({ kind, value: kind === 'text' ? readEscapes(match[0].slice(1, -1)) : match[0], at, onNewLine });
    at += match[0].length;
  }
}

function readEscapes(text: string): string {
  return text.replace(/\\(?:u([\dA-Fa-f]{4})|(.))/gu, (written, code?: string, letter?: string) => {
    if (code) return String.fromCharCode(Number.parseInt(code, 16));
    // The other letters and digits mean characters that no formula needs.
    if (/[abfuvx\d]/.test(letter!)) throw new SyntaxError(`Unknown ${written}`);
    return ESCAPES[letter!] ?? letter!;
  });
}
