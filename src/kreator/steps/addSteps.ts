import { isIn } from '#settings/taxYears';
import { pageClass } from '../pages';
import { AkordeonProperties } from '../pages/AkordeonProperties';
import type { StepContext } from './StepContext';
import type { StepRow } from './StepRow';

/** Adds the steps that the return calls for. */
export function addSteps(context: StepContext, rows: StepRow[]): void {
  for (const row of rows) {
    if (!isIn(row, context.dane.Rok!) || (row.when && !row.when(context))) continue;
    if (!row.each) addStep(context, row);
    else for (const [index, item] of row.each(context).entries()) addStep(context, row, item, index + 1);
  }
}

function addStep(context: StepContext, row: StepRow, item?: unknown, number = 0): void {
  const resolve = (value: any) => (typeof value === 'function' ? value(context, item, number) : value);
  const props = resolve(row.props);
  context.kreator._addStep({
    url: resolve(row.url),
    label: resolve(row.label),
    menuLabel: resolve(row.menuLabel),
    comp: pageClass(resolve(row.page)),
    props,
    params: props,
    help: row.help && AkordeonProperties[row.help],
    modal: resolve(row.modal),
    precalculate: row.precalculate,
    generate: row.generate,
    edek: row.edek,
    wrap: resolve(row.wrap),
  });
}
