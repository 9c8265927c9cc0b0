import { pageClass } from '../pages';
import { ports } from '../ports';
import type { Zelvo2022KreatorController } from '../Zelvo2022KreatorController';
import { ending, hasReport } from './ending';
import { otherReliefs } from './otherReliefs';
import { reliefs } from './reliefs';
import type { StepContext, StepRow } from './StepRow';
import { spouseIncomes, spousePayments } from './spouse';
import { start } from './start';
import { taxpayerIncomes, taxpayerPayments } from './taxpayer';

/** Builds the whole list of steps from the return. */
export function refreshSteps(kreator: Zelvo2022KreatorController): void {
  const { dane } = kreator;
  const { sumyMalzonek: malzonek, sumyPodatnik: podatnik } = dane;
  const context: StepContext = { kreator, dane, podatnik, malzonek, joint: dane.rozliczenieZMalzonkiem() };
  const add = (rows: StepRow[]) => addSteps(context, rows);

  kreator._clearSteps();
  add(start);
  if (!dane.oswiadczenie) add(taxpayerIncomes);
  // Which form it is follows from the incomes, of the spouse in a joint return; the rows from here on depend on it.
  kreator._refreshBlokady('podatnik');
  add(taxpayerPayments);
  if (context.joint && !dane.oswiadczenie) {
    add(spouseIncomes);
    kreator._refreshBlokady('malzonek');
  }
  add(spousePayments);
  add(reliefs);
  if (dane.inne_ulgi) add(otherReliefs);
  for (const person of ['podatnik', 'malzonek'] as const) {
    if (!hasReport(context, person)) context[person].dluznikWierzycielArr.removeAll();
  }
  add(ending);
}

function addSteps(context: StepContext, rows: StepRow[]): void {
  for (const row of rows) {
    if (row.when && !row.when(context)) continue;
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
    help: row.help && ports.stepHelp(row.help),
    modal: resolve(row.modal),
    precalculate: row.precalculate,
    generate: row.generate,
    edek: row.edek,
    wrap: resolve(row.wrap),
  });
}
