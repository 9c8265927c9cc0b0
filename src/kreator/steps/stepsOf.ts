import { isIn } from '#settings/taxYears';
import type { KreatorStep } from '../KreatorStep';
import { pageClass } from '../pages';
import { AkordeonProperties } from '../pages/AkordeonProperties';
import type { StepContext } from './StepContext';
import type { StepRow } from './StepRow';

/** The steps of these rows that the return calls for. */
export function stepsOf(context: StepContext, rows: StepRow[]): KreatorStep[] {
  return rows
    .filter((row) => isIn(row, context.dane.Rok!) && (!row.when || row.when(context)))
    .flatMap((row) => row.each?.(context).map((item, index) => stepOf(context, row, item, index + 1)) ?? stepOf(context, row));
}

function stepOf(context: StepContext, row: StepRow, item?: unknown, number = 0): KreatorStep {
  const resolve = (value: any) => (typeof value === 'function' ? value(context, item, number) : value);
  const props = resolve(row.props);
  return {
    url: resolve(row.url),
    label: resolve(row.label),
    menuLabel: resolve(row.menuLabel),
    comp: pageClass(resolve(row.page)),
    props,
    params: props,
    help: row.help && AkordeonProperties[row.help],
    asks: row.asks?.(context),
    modal: resolve(row.modal),
    precalculate: row.precalculate,
    generate: row.generate,
    edek: row.edek,
    wrap: resolve(row.wrap),
  };
}
