/*
 * Computes a formula's value by walking the tree that `parseFormula` builds. `evaluate` opens a
 * scope and runs the statements in it; they compute expressions, which find names along the chain
 * of scopes and reach members through `readMember` and `writeMember`. A function in a formula
 * becomes a JavaScript function that keeps the scope it was made in. Evaluations and calls inside
 * each other share the counters in `used`, so `limited` has to wrap each way in.
 */
import { construct, findGlobal, own, readMember, writeMember } from './members';
import type { Code, Expression, Statement, Target } from './parseFormula';
import { add, isLess, isLooselyEqual, toNumber } from './values';

/**
 * Counts computed expressions and loop rounds together. The millionth still passes, the next one
 * throws.
 */
const MOST_STEPS = 1_000_000;
/**
 * The depth of evaluations and function calls inside each other: with 200 open, the next one
 * fails.
 */
const MOST_CALLS = 200;

/** What all formulas at work have used up: one may have others evaluated. */
const used = { steps: 0, calls: 0 };

type Operation = (this: unknown, ...args: unknown[]) => unknown;

/** The names of a formula or of a function in it. */
interface Scope {
  /**
   * A Map, so that a name like "constructor" finds nothing inherited. A name held with the value
   * undefined still counts as declared.
   */
  names: Map<string, unknown>;
  /**
   * Null for the formula itself, where the search for a declared name ends.
   */
  outer: Scope | null;
  /**
   * Not searched for in `outer`: a function called without an object has undefined as its "this".
   */
  self: unknown;
  field: unknown;
}

/** Leaves a function with its value. */
class Return {
  /**
   * The wrapper tells `return` without a value from a statement that does not return at all.
   */
  constructor(readonly value: unknown) {}
}

/** What a statement gives that leaves no value behind. */
const NOTHING = Symbol('nothing');

/** The value of a formula for the form that is its "this". Formulas name the field that they belong to as "field". */
export function evaluate(code: Code, self: unknown, field: unknown = null): unknown {
  return limited(() => {
    // The parser accepts "return" only inside functions, so no `Return` can arrive here.
    const value = runAll(code.body, openScope(code, null, self, field, []));
    return value === NOTHING ? undefined : value;
  });
}

/** Formulas that go round for ever end in a failure. */
function limited<T>(run: () => T): T {
  // Only the outermost run starts from zero. A formula evaluated by another one adds to the same
  // count and gets no fresh million.
  if (!used.calls) used.steps = 0;
  // Checked before counting up, because a throw here does not pass through the `finally` below.
  if (used.calls === MOST_CALLS) throw new RangeError('Too many calls within each other');
  used.calls++;
  try {
    return run();
  } finally {
    // Also runs after a failure. Otherwise each failing formula would use up a level for good, and
    // after 200 of them nothing could be evaluated.
    used.calls--;
  }
}

function openScope(code: Code, outer: Scope | null, self: unknown, field: unknown, args: unknown[]): Scope {
  const scope: Scope = { names: new Map(), outer, self, field };
  // The order of these three loops decides who wins a shared name: a parameter that is also
  // declared with "var" keeps its argument, and a function replaces both.
  for (const name of code.variables) scope.names.set(name, undefined);
  for (const [index, name] of code.parameters.entries()) scope.names.set(name, args[index]);
  // Functions exist before the first statement runs, so `f(2); function f(a) {}` works. They hold
  // this very scope and see later changes to its names.
  for (const [name, inner] of code.functions) scope.names.set(name, makeFunction(inner, scope));
  return scope;
}

/** A function that formulas, dialogs and the library can call, also when the formula has long ended. */
function makeFunction(code: Code, outer: Scope): Operation {
  // Not an arrow function, since "this" has to be the object that the caller passes. The arrow
  // inside keeps it.
  return function (this: unknown, ...args) {
    return limited(() => {
      const result = runAll(code.body, openScope(code, outer, this, outer.field, args));
      // Without "return" the result is undefined, even if the last statement left a value behind.
      return result instanceof Return ? result.value : undefined;
    });
  };
}

// Statements: each gives the value that it leaves behind

function runAll(body: readonly Statement[], scope: Scope): unknown {
  // `7; var a = 5;` stays 7, as "var" gives NOTHING. `7; if (false) 1` becomes undefined, as "if"
  // replaces the earlier value in any case.
  let value: unknown = NOTHING;
  for (const statement of body) {
    const result = run(statement, scope);
    // Handed on still wrapped, so that blocks, conditions and loops around it stop too, up to the
    // function that unwraps it.
    if (result instanceof Return) return result;
    if (result !== NOTHING) value = result;
  }
  return value;
}

function run(statement: Statement, scope: Scope): unknown {
  switch (statement.type) {
    case 'empty':
      return NOTHING;
    case 'expression':
      return compute(statement.expression, scope);
    case 'var':
      // A "var" without a value changes nothing: in a second loop round the name keeps what it
      // had. Blocks open no scope, so `scope` is the one that holds the name.
      for (const [name, value] of statement.variables) if (value) scope.names.set(name, compute(value, scope));
      return NOTHING;
    case 'return':
      return new Return(statement.value ? compute(statement.value, scope) : undefined);
    case 'block':
      return runAll(statement.body, scope);
    case 'if': {
      const chosen = compute(statement.condition, scope) ? statement.yes : statement.no;
      return orAbsent(chosen ? run(chosen, scope) : NOTHING);
    }
    case 'for': {
      let value: unknown = NOTHING;
      run(statement.start, scope);
      while (!statement.condition || compute(statement.condition, scope)) {
        // `for (;;) {}` computes no expression, so this is the only count that ends it.
        countStep();
        const result = run(statement.body, scope);
        if (result instanceof Return) return result;
        if (result !== NOTHING) value = result;
        if (statement.step) compute(statement.step, scope);
      }
      return orAbsent(value);
    }
  }
}

function orAbsent(value: unknown): unknown {
  return value === NOTHING ? undefined : value;
}

function countStep(): void {
  if (++used.steps > MOST_STEPS) throw new RangeError('Too many steps');
}

// Expressions

function compute(expression: Expression, scope: Scope): unknown {
  countStep();
  switch (expression.type) {
    case 'value':
      return expression.value;
    case 'this':
      return scope.self;
    case 'name':
      return readName(expression.name, scope);
    case 'member':
      return readMember(compute(expression.object, scope), compute(expression.key, scope));
    case 'function':
      return makeFunction(expression.code, scope);
    case 'list':
      // Marked as the formula's own, which lets later statements change it.
      return own(computeAll(expression.items, scope));
    case 'record': {
      // Without a prototype the record has only the members written here.
      const record = own(Object.create(null));
      for (const [name, value] of expression.members) writeMember(record, name, compute(value, scope));
      return record;
    }
    case 'call':
      return call(expression.callee, expression.args, scope);
    case 'new':
      return construct(expression.name, computeAll(expression.args, scope));
    case 'unary': {
      const value = compute(expression.operand, scope);
      return expression.operator === '!' ? !value : expression.operator === '-' ? -toNumber(value) : toNumber(value);
    }
    case 'binary':
      return combine(expression.operator, expression.left, expression.right, scope);
    case 'choice':
      return compute(compute(expression.condition, scope) ? expression.yes : expression.no, scope);
    case 'assign': {
      const { operator, target, value } = expression;
      // The operator is empty for a plain "=", and the old value is then not read.
      if (!operator) return change(target, scope, () => compute(value, scope));
      // The old value is read before the right side is computed: with a = 1, `a += (a = 5)` gives
      // 1 + 5 = 6.
      return change(target, scope, (read) => calculate(operator, read(), compute(value, scope)));
    }
    case 'step': {
      let before = 0;
      const after = change(expression.target, scope, (read) => {
        // Converted to a number before it is kept, so `a++` on the text "3" gives the number 3 and
        // stores 4.
        before = toNumber(read());
        return before + expression.by;
      });
      return expression.first ? after : before;
    }
  }
}

function computeAll(expressions: readonly Expression[], scope: Scope): unknown[] {
  return expressions.map((expression) => compute(expression, scope));
}

function call(callee: Expression, args: readonly Expression[], scope: Scope): unknown {
  // The object is computed once and serves both to find the operation and as its "this".
  const self = callee.type === 'member' ? compute(callee.object, scope) : undefined;
  const operation = callee.type === 'member' ? readMember(self, compute(callee.key, scope), true) : compute(callee, scope);
  // Comes before the arguments, so calling what is no function fails without any of their effects.
  if (typeof operation !== 'function') throw new TypeError('Called what is no function');
  return operation.apply(self, computeAll(args, scope));
}

function combine(operator: string, left: Expression, right: Expression, scope: Scope): unknown {
  const first = compute(left, scope);
  // Gives an operand and not true or false, and leaves the right side uncomputed when the left one
  // decides.
  if (operator === '&&') return first && compute(right, scope);
  if (operator === '||') return first || compute(right, scope);
  return calculate(operator, first, compute(right, scope));
}

function calculate(operator: string, a: unknown, b: unknown): unknown {
  switch (operator) {
    case '+':
      return add(a, b);
    case '-':
      return toNumber(a) - toNumber(b);
    case '*':
      return toNumber(a) * toNumber(b);
    case '/':
      return toNumber(a) / toNumber(b);
    case '%':
      return toNumber(a) % toNumber(b);
    case '<':
      return isLess(a, b, false);
    case '<=':
      return isLess(a, b, true);
    case '>':
      // `a > b` is asked as `b < a`. Negating `a <= b` would turn a comparison with NaN true.
      return isLess(b, a, false);
    case '>=':
      return isLess(b, a, true);
    case '==':
      return isLooselyEqual(a, b);
    case '!=':
      return !isLooselyEqual(a, b);
    case '===':
      return a === b;
    case '!==':
      return a !== b;
  }
  throw new SyntaxError(`Unknown ${operator}`);
}

// Names and members

function findScope(name: string, scope: Scope | null): Scope | null {
  return !scope || scope.names.has(name) ? scope : findScope(name, scope.outer);
}

function readName(name: string, scope: Scope): unknown {
  const holder = findScope(name, scope);
  // Declared names come first, so a formula can have its own "field" or "Math". `findGlobal`
  // throws for a name it does not know.
  return holder ? holder.names.get(name) : name === 'field' ? scope.field : findGlobal(name);
}

/** Stores what `next` makes of the target's value, and gives it. The target is worked out once. */
function change(target: Target, scope: Scope, next: (read: () => unknown) => unknown): unknown {
  if (target.type === 'name') {
    const holder = findScope(target.name, scope);
    // Assigning never creates a name, and neither "field" nor a global can be replaced.
    if (!holder) throw new ReferenceError(`${target.name} cannot be set`);
    const value = next(() => holder.names.get(target.name));
    holder.names.set(target.name, value);
    return value;
  }
  const object = compute(target.object, scope);
  // Object and key are computed before `next` runs and used for both reading and writing:
  // `list[i++] += 1` moves i on by one only.
  const key = compute(target.key, scope);
  const value = next(() => readMember(object, key));
  writeMember(object, key, value);
  return value;
}
