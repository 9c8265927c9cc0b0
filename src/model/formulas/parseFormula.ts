/*
 * Turns the tokens of a formula into a tree of statements and expressions. Each reading method
 * starts at the current token, moves past what it recognises and throws a SyntaxError where the
 * text does not fit. Expressions go down from assignments through the binary levels to single
 * values, and start over inside brackets. Along the way the declared names are gathered in the
 * `Code` of the function around them, so that `evaluate` can create them before it runs the body.
 */
import { type Token, tokenize } from './tokenize';

/**
 * `compute` handles each `type`, and `formulaOf` walks the same objects through all their values.
 * A new kind needs a case in `compute` and a decision there on whether it does more than read
 * fields.
 */
export type Expression =
  | { type: 'value'; value: unknown }
  | { type: 'this' }
  | { type: 'function'; code: Code }
  | { type: 'list'; items: Expression[] }
  | { type: 'record'; members: [name: string, value: Expression][] }
  | { type: 'call'; callee: Expression; args: Expression[] }
  | { type: 'new'; name: string; args: Expression[] }
  | { type: 'unary'; operator: string; operand: Expression }
  | { type: 'binary'; operator: string; left: Expression; right: Expression }
  | { type: 'choice'; condition: Expression; yes: Expression; no: Expression }
  | { type: 'assign'; operator: string; target: Target; value: Expression }
  /** "++" and "--"; `first` gives the new value, otherwise the old one. */
  | { type: 'step'; by: 1 | -1; first: boolean; target: Target }
  | Target;

/**
 * The only expressions that can be assigned to. The key is itself an expression, so `a.b` and
 * `a["b"]` give the same tree.
 */
export type Target = { type: 'name'; name: string } | { type: 'member'; object: Expression; key: Expression };

/**
 * Null stands for a part that was left out, as in `for (;;)`, "return" without a value or "if"
 * without "else".
 */
export type Statement =
  | { type: 'empty' }
  | { type: 'expression'; expression: Expression }
  | { type: 'var'; variables: [name: string, value: Expression | null][] }
  | { type: 'return'; value: Expression | null }
  | { type: 'if'; condition: Expression; yes: Statement; no: Statement | null }
  | { type: 'for'; start: Statement; condition: Expression | null; step: Expression | null; body: Statement }
  | { type: 'block'; body: Statement[] };

/** A whole formula, or the body of a function in it. */
export interface Code {
  /**
   * Arguments are matched to these by position.
   */
  parameters: string[];
  /** Names that exist from the start, wherever they are declared. */
  variables: string[];
  /**
   * In the order of the text: of two functions with one name the later one wins.
   */
  functions: [name: string, code: Code][];
  body: Statement[];
}

/**
 * The words that the parser understands. The set below adds words that it does not support, so
 * that `typeof 1` fails at once instead of being read as a name.
 */
const KEYWORDS = 'var function return if else for new this true false null';
const RESERVED = new Set(
  `${KEYWORDS} while do switch case default break continue in instanceof typeof delete void with try catch finally throw class extends super const let yield await async import export enum debugger`.split(
    ' ',
  ),
);
const VALUES = new Map<string, unknown>([
  ['true', true],
  ['false', false],
  ['null', null],
]);
const ASSIGNMENTS = ['=', '+=', '-=', '*=', '/=', '%='];
/** The binary operators, the loosest first. */
const LEVELS = [['||'], ['&&'], ['==', '!=', '===', '!=='], ['<', '>', '<=', '>='], ['+', '-'], ['*', '/', '%']];

/** Reads a formula's text into the tree that `evaluate` walks. */
export function parseFormula(text: string): Code {
  return new Parser(tokenize(text)).readFormula();
}

class Parser {
  /**
   * Only grows: the parser never goes back, so each choice has to be clear from the next token.
   */
  private position = 0;
  /**
   * Has to stand before `code`, which takes its first value from it.
   */
  private readonly formula = newCode();
  /** The function that is being read, the formula itself at first. */
  private code = this.formula;

  constructor(private readonly tokens: Token[]) {}

  readFormula(): Code {
    // Each statement uses up at least one token or throws, so this ends at the closing token.
    while (this.token.kind !== 'end') this.code.body.push(this.readStatement());
    return this.formula;
  }

  private get token(): Token {
    // Relies on the list ending with an "end" token. No method steps over that one, so the
    // position stays inside the list.
    return this.tokens[this.position];
  }

  private fail(): never {
    const { kind, value, at } = this.token;
    throw new SyntaxError(kind === 'end' ? 'Unexpected end' : `Unexpected ${value} at ${at}`);
  }

  /** Whether a mark or keyword comes next. */
  private sees(...values: string[]): boolean {
    const { kind, value } = this.token;
    // Looks at the kind too, since a quoted "+" has the same value as the mark but is a text.
    return (kind === 'mark' || kind === 'name') && values.includes(value);
  }

  private take(...values: string[]): boolean {
    const seen = this.sees(...values);
    if (seen) this.position++;
    return seen;
  }

  private expect(value: string): void {
    if (!this.take(value)) this.fail();
  }

  private readName(anyWord = false): string {
    const { kind, value } = this.token;
    // With `anyWord` reserved words pass as well: they are allowed after a dot, as in `a.new`.
    if (kind !== 'name' || (!anyWord && RESERVED.has(value))) this.fail();
    this.position++;
    return value;
  }

  /** What stands between commas up to the closing mark. */
  private readList<T>(close: string, readItem: () => T): T[] {
    const items: T[] = [];
    while (!this.take(close)) {
      // After a comma an item must follow, so `[1,]` fails, and so does a list that is never
      // closed.
      if (items.length) this.expect(',');
      items.push(readItem());
    }
    return items;
  }

  // Statements

  private readStatement(): Statement {
    if (this.take(';')) return { type: 'empty' };
    // At the start of a statement a brace opens a block and never a record: a record there needs
    // round brackets, as in `({})`.
    if (this.take('{')) return this.readBlock();
    if (this.take('function')) {
      const name = this.readName();
      // Belongs to the whole function around it, even when it stands in a block. Nothing is left
      // to run in its place, hence the empty statement.
      this.code.functions.push([name, this.readFunction()]);
      return { type: 'empty' };
    }
    if (this.take('if')) {
      const condition = this.readCondition();
      const yes = this.readStatement();
      // The innermost "if" reads its "else" first, so an "else" belongs to the nearest one.
      return { type: 'if', condition, yes, no: this.take('else') ? this.readStatement() : null };
    }
    if (this.take('for')) return this.readLoop();
    const statement = this.readSimpleStatement();
    // A new line, "}" or the end can stand for ";". `1 2` fails, but `1\n+ 2` is 3: the expression
    // has already gone on over the line break before this is asked.
    if (!this.take(';') && !this.endsHere()) this.fail();
    return statement;
  }

  private endsHere(): boolean {
    return this.token.onNewLine || this.token.kind === 'end' || this.sees('}');
  }

  private readSimpleStatement(): Statement {
    if (this.take('var')) return this.readVariables();
    // In the formula itself "return" is left to the expression below, where it fails as a reserved
    // word.
    if (this.sees('return') && this.code !== this.formula) {
      this.position++;
      // The value has to start on the same line: `return\n a` gives undefined, and a is a
      // statement of its own.
      return { type: 'return', value: this.endsHere() || this.sees(';') ? null : this.readExpression() };
    }
    return { type: 'expression', expression: this.readExpression() };
  }

  private readBlock(): Statement {
    const body: Statement[] = [];
    while (!this.take('}')) body.push(this.readStatement());
    return { type: 'block', body };
  }

  private readVariables(): Statement {
    const variables: [string, Expression | null][] = [];
    do {
      const name = this.readName();
      // Noted for the whole function, while the value stays in the statement and is set only when
      // that runs.
      this.code.variables.push(name);
      variables.push([name, this.take('=') ? this.readExpression() : null]);
    } while (this.take(','));
    return { type: 'var', variables };
  }

  private readCondition(): Expression {
    this.expect('(');
    const condition = this.readExpression();
    this.expect(')');
    return condition;
  }

  private readLoop(): Statement {
    this.expect('(');
    const start: Statement = this.sees(';') ? { type: 'empty' } : this.readSimpleStatement();
    // Only a real ";" counts inside the brackets of a loop; a new line does not replace it.
    this.expect(';');
    const condition = this.sees(';') ? null : this.readExpression();
    this.expect(';');
    const step = this.sees(')') ? null : this.readExpression();
    this.expect(')');
    return { type: 'for', start, condition, step, body: this.readStatement() };
  }

  private readFunction(): Code {
    this.expect('(');
    const outer = this.code;
    // From here on declared names go to the inner function. The outer one has to be put back
    // afterwards, or what follows the function would land in it.
    this.code = newCode(this.readList(')', () => this.readName()));
    this.expect('{');
    while (!this.take('}')) this.code.body.push(this.readStatement());
    const code = this.code;
    this.code = outer;
    return code;
  }

  // Expressions

  private readExpression(): Expression {
    const left = this.readBinary(0);
    const operator = this.token.value;
    if (this.take(...ASSIGNMENTS)) {
      // Cutting off the "=" leaves the operator: "+=" gives "+" and "=" gives an empty text. The
      // value reads on to the right, so `a *= 2 + 1` multiplies by 3 and `a = b = 1` sets b first.
      return { type: 'assign', operator: operator.slice(0, -1), target: this.asTarget(left), value: this.readExpression() };
    }
    if (!this.take('?')) return left;
    const yes = this.readExpression();
    this.expect(':');
    return { type: 'choice', condition: left, yes, no: this.readExpression() };
  }

  private asTarget(expression: Expression): Target {
    return expression.type === 'name' || expression.type === 'member' ? expression : this.fail();
  }

  private readBinary(level: number): Expression {
    // Past the last level there are no binary operators left.
    if (level === LEVELS.length) return this.readUnary();
    let left = this.readBinary(level + 1);
    while (true) {
      const operator = this.token.value;
      if (!this.take(...LEVELS[level])) return left;
      // The right side takes only tighter operators and the loop wraps what it has so far, so
      // equal ones group from the left: `10 - 4 - 3` is (10 - 4) - 3 = 3. In `2 + 3 * 4` the right
      // side of "+" is the whole product.
      left = { type: 'binary', operator, left, right: this.readBinary(level + 1) };
    }
  }

  private readUnary(): Expression {
    const operator = this.token.value;
    if (this.take('!', '-', '+')) return { type: 'unary', operator, operand: this.readUnary() };
    if (this.take('++', '--')) return this.makeStep(operator, true, this.readUnary());
    const expression = this.readAccess();
    const next = this.token;
    // After a line break "++" belongs to what follows: in `b = a\n++b` it raises b and not a.
    return !next.onNewLine && this.take('++', '--') ? this.makeStep(next.value, false, expression) : expression;
  }

  private makeStep(operator: string, first: boolean, target: Expression): Expression {
    return { type: 'step', by: operator === '++' ? 1 : -1, first, target: this.asTarget(target) };
  }

  private readAccess(): Expression {
    // Grows from the inside out: in `a.b(1)[2]` each step wraps the object read so far. Line
    // breaks do not stop it.
    let object = this.readPrimary();
    while (true) {
      if (this.take('.')) object = { type: 'member', object, key: { type: 'value', value: this.readName(true) } };
      else if (this.take('[')) {
        object = { type: 'member', object, key: this.readExpression() };
        this.expect(']');
      } else if (this.take('(')) object = { type: 'call', callee: object, args: this.readArguments() };
      else return object;
    }
  }

  private readArguments(): Expression[] {
    return this.readList(')', () => this.readExpression());
  }

  private readPrimary(): Expression {
    const { kind, value } = this.token;
    if (kind === 'number' || kind === 'text') {
      this.position++;
      // Numbers carry no sign here; a minus before them is a unary operator.
      return { type: 'value', value: kind === 'number' ? Number(value) : value };
    }
    if (this.take('this')) return { type: 'this' };
    if (this.take('true', 'false', 'null')) return { type: 'value', value: VALUES.get(value) };
    if (this.take('function')) return { type: 'function', code: this.readFunction() };
    if (this.take('[')) return { type: 'list', items: this.readList(']', () => this.readExpression()) };
    if (this.take('{')) return { type: 'record', members: this.readList('}', () => this.readMember()) };
    if (this.take('new')) {
      const name = this.readName();
      // The brackets are required: `new Date` without them fails.
      this.expect('(');
      return { type: 'new', name, args: this.readArguments() };
    }
    // Whatever is left must be a name, so stray marks, unsupported words and a sudden end all fail
    // here.
    if (!this.take('(')) return { type: 'name', name: this.readName() };
    const expression = this.readExpression();
    this.expect(')');
    // The brackets leave no node of their own, as the shape of the tree already holds the
    // grouping.
    return expression;
  }

  private readMember(): [string, Expression] {
    const { kind, value } = this.token;
    // A name, reserved or not, a text or a number can be a key, and each is kept as text: `{ a: 1,
    // "b c": 2 }`.
    if (kind === 'mark' || kind === 'end') this.fail();
    this.position++;
    this.expect(':');
    return [value, this.readExpression()];
  }
}

function newCode(parameters: string[] = []): Code {
  // The lists are new for each function, since the parser fills them in place.
  return { parameters, variables: [], functions: [], body: [] };
}
