import { PURE_OPERATIONS } from './library';
import { isFieldName } from './members';
import { type Code, type Expression, parseFormula } from './parseFormula';

export interface Formula {
  code: Code;
  /**
   * The fields that the value depends on. Null when it depends on more, or when the formula changes anything: it is computed
   * whenever the form changes.
   */
  reads: ReadonlySet<string> | null;
}

const formulas = new Map<string, Formula>();

/** A formula by its text, each read once. */
export function formulaOf(text: string): Formula {
  let formula = formulas.get(text);
  if (!formula) {
    const code = parseFormula(text);
    const reads = new Set<string>();
    formula = { code, reads: readsOnlyFields(code, reads) ? reads : null };
    formulas.set(text, formula);
  }
  return formula;
}

/** Collects the fields that a part of a formula reads, and tells whether it does nothing else. */
function readsOnlyFields(part: unknown, reads: Set<string>): boolean {
  if (typeof part !== 'object' || !part) return true;
  const expression = part as Expression;
  switch (expression.type) {
    case 'this':
    case 'new':
      return false;
    case 'name':
      return expression.name !== 'field' && expression.name !== 'SettingsModel';
    case 'step':
    case 'assign':
      if (expression.target.type === 'member') return false;
      break;
    case 'member': {
      const name = memberOfForm(expression);
      if (name === null) break;
      reads.add(name);
      return isFieldName(name);
    }
    case 'call': {
      const operation = memberOfForm(expression.callee);
      const [first] = expression.args;
      if (operation === 'getValue' && first?.type === 'value') {
        reads.add(String(first.value).split('.')[0]);
        return true;
      }
      if (operation === null) break;
      return PURE_OPERATIONS.includes(operation) && readsOnlyFields(expression.args, reads);
    }
  }
  return Object.values(part).every((child) => readsOnlyFields(child, reads));
}

/** The name in "this.name". */
function memberOfForm(expression: Expression): string | null {
  const isMember = expression.type === 'member' && expression.object.type === 'this' && expression.key.type === 'value';
  return isMember ? String((expression.key as { value: unknown }).value) : null;
}
