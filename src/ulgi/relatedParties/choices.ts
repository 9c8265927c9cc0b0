import { FieldTypes } from '#fields/FieldTypes';
import type { FieldRow } from '#kreator/content/PageContent';

/** The id of the choice that takes the others back. */
export const NOTHING = '';

/** A choice whose answers the official form numbers from 1. Without a label it is known by the group around it. */
export const choiceOf = (
  name: string,
  label: string,
  answers: readonly string[],
  group?: string,
): FieldRow<Record<string, any>> => ({
  name,
  type: FieldTypes.RADIO_GROUP,
  label,
  props: {
    dataProvider: [
      ...answers.map((answer, index) => ({ id: String(index + 1), label: answer })),
      { id: NOTHING, label: 'nic nie zostało zaznaczone' },
    ],
    unsetValue: NOTHING,
    errLabel: group,
  },
});
