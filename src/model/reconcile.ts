import { contentOf } from '#data/contentOf';
import type { DBForm } from './DBForm';
import { DBFormDef } from './DBFormDef';
import { EdeklaracjeStatuses } from './EdeklaracjeStatuses';

/** Members that tell of a sending: each device hears of it by itself. */
const OF_SENDING = ['temp_upo_id', 'kwotaPoprzedniRok'];
/** Each person and company has its own, and another one on each device. */
const DATES = ['dataDod', 'dataMod'];
/** What pages of the wizard note when they are shown, and no declaration tells. */
const OF_PAGES = ['kwotaPoczatkowaPodatku'];
const { getStatusType, STATUS_PENDING } = EdeklaracjeStatuses;

/**
 * Which of two versions of a document stays. Where they say the same it is the one that knows more of its sending; `both`, when
 * either would lose something.
 */
export function reconcile(mine: DBForm, theirs: DBForm): 'mine' | 'theirs' | 'both' {
  const [here, there] = [mine, theirs].map(deliveriesOf);
  if (returnOf(mine) !== returnOf(theirs)) {
    // Beside a return that was filed, one that declares the same would invite to file it again.
    if (Boolean(here.size) === Boolean(there.size) || !declareTheSame(mine, theirs)) return 'both';
  }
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
  const [first, second] = [one, other].map((form) => {
    const figures = JSON.parse(figuresOf(form), (name, value) => {
      const isOmitted = OF_PAGES.includes(name) || isNothing(value) || (!isPassedOn && /^(opp|wybralSobieSam)(_|$)/.test(name));
      return isOmitted ? undefined : value;
    });
    return JSON.stringify(figures);
  });
  return first === second;
}

/** A box that is not ticked and an amount of 0 declare as much as what was never shown. */
function isNothing(value: any): boolean {
  return typeof value === 'object' && value !== null && '#text' in value && Number(value['#text']) === 0;
}

function returnOf(form: DBForm): string {
  return figuresOf(form, OF_SENDING) + form.title;
}

function figuresOf(form: DBForm, ignored = [...OF_SENDING, ...DATES]): string {
  const forms = form.forms.filter(({ typ }) => typ !== DBFormDef.EDEKLARACJE_UPO_ID).map((fields) => fields.serializeToXML());
  const { edeklaracjeHistory, ...data } = form.serializeToLocalStorage(2);
  return contentOf({ ...data, forms }, ignored);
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
