import { DataService } from '#data/DataService';
import { SimpleCollection } from '#data/SimpleCollection';
import { type FaultFunction, Operation, type ResultFunction } from '#lib/Operation';
import { Config } from '#settings/Config';
import type { AktowkaDBPersonCompany } from './AktowkaDBPersonCompany';
import type { DBForm } from './DBForm';
import { type EarlierPerson, mergePersons, readPersons } from './earlierPersons';

type Persons = SimpleCollection<AktowkaDBPersonCompany>;

/** Lists the persons of all saved returns, one return after the other, so that the user can type meanwhile. */
export class LoadAktowkaDataProviderOperation extends Operation<Persons> {
  /** What the returns told when they were last read, by the state that they were in: a return takes long to read. */
  private static _known = new Map<string, EarlierPerson[]>();

  constructor(
    private readonly _persons: Persons = new SimpleCollection(),
    resultFunction: ResultFunction<Persons> | null = null,
    faultFunction: FaultFunction | null = null,
  ) {
    super(resultFunction, faultFunction);
  }

  override async execute(): Promise<void> {
    const persons = this._persons;
    // A partner's edition may do without.
    const isOffered = !Config.PARTNER_CONFIG?.config?.disableAktowka;
    persons.source = isOffered ? mergePersons(await this._readReturns()) : [];
    Object.assign(persons, {
      sort: 'title',
      title: 'Podatnicy',
      searchTitle: 'Znajdź osobę',
      searchInString: true,
      searchField: '_searchTitle',
      searchLabelField: '_searchLabelField',
      searchListLabelField: '_searchLabelField',
      searchRowHeight: 64,
      searchListRowHeight: 48,
    });
    persons.refresh();
    this.applyResult(persons);
  }

  private async _readReturns(): Promise<EarlierPerson[]> {
    const known = new Map<string, EarlierPerson[]>();
    for (const form of await listReturns()) {
      const state = [form.id, Number(form.dataMod), form.temp_edeklaracjaStatus].join();
      known.set(state, LoadAktowkaDataProviderOperation._known.get(state) ?? (await readReturn(form)));
    }
    LoadAktowkaDataProviderOperation._known = known;
    return [...known.values()].flat();
  }
}

/** The headers of the returns of all profiles up to the tax year that the user works on. */
async function listReturns(): Promise<DBForm[]> {
  const service = DataService.currentService;
  const returns: DBForm[] = [];
  for (const { id, year } of service?.dbProfiles.source ?? []) {
    if (!year || String(year) > DataService.currentYear) continue;
    await nextTask();
    // With a target of its own the reading leaves the collections of the service alone.
    const target = new SimpleCollection();
    const options = { profileId: id, headerOnly: true, target };
    returns.push(...(await service!.getCollection(DataService.TABLE_FORMS, options).catch(() => target)).source);
  }
  return returns;
}

/** A return that cannot be read names nobody. */
async function readReturn(form: DBForm): Promise<EarlierPerson[]> {
  await nextTask();
  const read = DataService.getItemService(form)!.loadObject(form);
  return read.then(readPersons, () => []);
}

function nextTask(): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve));
}
