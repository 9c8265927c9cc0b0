import { CommonCollections } from '#data/CommonCollections';
import { SearcherTextFilter } from '#data/SearcherTextFilter';
import { SearcherTextFilterFieldVO } from '#data/SearcherTextFilterFieldVO';
import places from '../public/data/defMiejscowosci.json';
import { type Figure, medianTime } from './figures';

/** Searching all places of the country at a key press: in a field's suggestions and on its search page. */
export default async function measure(): Promise<Figure[]> {
  Object.assign(globalThis, { defMiejscowosci: places.data });
  const collection = CommonCollections.instance.defMiejscowosci;
  const fields = [new SearcherTextFilterFieldVO('title', true, true)];
  const searchPage = () =>
    collection.findWithSearcherTextFilter('Nowa W', fields, true, true, SearcherTextFilter.MATCH_ALL_START_WORDS);
  const size = `${collection.length} places`;
  return [
    { what: 'suggest places', figure: await medianTime(() => collection.findList('No')), budget: 5, unit: 'ms', size },
    { what: 'search for places', figure: await medianTime(searchPage), budget: 5, unit: 'ms', size },
  ];
}
