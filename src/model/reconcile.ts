import { contentOf } from '#data/contentOf';
import type { DBForm } from './DBForm';
import { DBFormDef } from './DBFormDef';
import { EdeklaracjeStatuses } from './EdeklaracjeStatuses';

/** What no declaration tells: each device hears of a sending by itself, and notes when it met a person or showed a page. */
const OMITTED = ['temp_upo_id', 'kwotaPoprzedniRok', 'kwotaPoprzedniRokZa', 'dataDod', 'dataMod', 'kwotaPoczatkowaPodatku'];
/** The organisation, which counts when it is to get something. */
const OF_ORGANISATION = /^(opp|wybralSobieSam)(_|$)/;
const { getStatusType, STATUS_PENDING } = EdeklaracjeStatuses;

/**
 * Which of two versions of a document stays. Where they say the same it is the one that knows more of its sending; `both`, when
 * either would lose something.
 */
export function reconcile(mine: DBForm, theirs: DBForm): 'mine' | 'theirs' | 'both' {
  const [here, there] = [mine, theirs].map(deliveriesOf);
  // Beside a return that was filed, the same one under another name would invite to file it again.
  const isNameLost = mine.title !== theirs.title && Boolean(here.size) === Boolean(there.size);
  if (isNameLost || !declareTheSame(mine, theirs)) return 'both';
  if (covers(there, here)) return 'theirs';
  return covers(here, there) ? 'mine' : 'both';
}

/** Whether a version knows all that has become of the sendings of another one. */
export function knowsDeliveries(form: DBForm, other: DBForm): boolean {
  return covers(deliveriesOf(form), deliveriesOf(other));
}

/** Whether two versions declare the same, whatever they are called and whether it was sent. */
export function declareTheSame(one: DBForm, other: DBForm): boolean {
  const isPassedOn = [one, other].some(({ extraData }) => extraData?.przekaz_opp);
  return figuresOf(one, isPassedOn) === figuresOf(other, isPassedOn);
}

function figuresOf(form: DBForm, isPassedOn: boolean): string {
  const forms = form.forms.filter(({ typ }) => typ !== DBFormDef.EDEKLARACJE_UPO_ID).map((fields) => fields.serializeToXML());
  const { edeklaracjeHistory, ...data } = form.serializeToLocalStorage(2);
  const figures = contentOf({ ...data, forms }, OMITTED);
  if (!form.extraData) return figures;
  // Whoever only looks at a return has its pages note what they have shown.
  const isNoted = (name: string, value: unknown) => isNothing(name, value) || (!isPassedOn && OF_ORGANISATION.test(name));
  return JSON.stringify(JSON.parse(figures, (name, value) => (isNoted(name, value) ? undefined : value)));
}

/** A box that is not ticked and an amount of 0 declare as much as none, unless the page would tick the box by itself. */
function isNothing(name: string, value: any): boolean {
  return typeof value === 'object' && value !== null && Number(value['#text']) === 0 && name !== 'odliczenieSkladkiCzlonkowskie';
}

/** The references of what was delivered, and whether the gateway has decided on each. */
function deliveriesOf({ edeklaracjeHistory }: DBForm): Map<string, boolean> {
  const deliveries = new Map<string, boolean>();
  for (const { id, status } of edeklaracjeHistory ?? []) {
    if (id) deliveries.set(id, deliveries.get(id) || getStatusType(status) !== STATUS_PENDING);
  }
  return deliveries;
}

function covers(known: Map<string, boolean>, others: Map<string, boolean>): boolean {
  return [...others].every(([id, isDecided]) => known.has(id) && (known.get(id) || !isDecided));
}
