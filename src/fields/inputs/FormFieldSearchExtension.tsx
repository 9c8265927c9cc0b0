/*
 * Wraps the search action of an input: pressing it calls showFieldSearch with the same collection
 * that the action gets, and passes onChange on to receive the item. It keeps no state.
 */
import type { SimpleCollection } from '#data/SimpleCollection';
import { FieldSearchAction } from '../FieldSearchAction';
import { showFieldSearch } from '../showFieldSearch';

interface FormFieldSearchExtensionProps {
  dataProvider: SimpleCollection;
  onChange: (item: any) => void;
}

/** The magnifier of an input with a list. */
export function FormFieldSearchExtension({ dataProvider, onChange }: FormFieldSearchExtensionProps) {
  return (
    <div className="FormFieldSearchExtension">
      <FieldSearchAction dataProvider={dataProvider} visible onPress={() => showFieldSearch(null, dataProvider, onChange)} />
    </div>
  );
}
