import { DataService } from '#data/DataService';
import { DBObject } from '#data/DBObject';
import { DBPersonCompany } from '#data/DBPersonCompany';
import { LocalDataService } from '#data/LocalDataService';
import { MetaHeader } from '#data/MetaHeader';
import { SimpleCollection } from '#data/SimpleCollection';
import { pitRecordTypes } from '#model/recordTypes';
import { DaneKreatora } from '#pit/DaneKreatora';
import { DanePrzychody } from '#pit/DanePrzychody';
import { Config } from '#settings/Config';
import { Journal } from '#util/Journal';
import { RecordTree } from '#util/RecordTree';
import { type Figure, medianTime } from './figures';

const { TABLE_FORMS } = DataService;
const TEXT_SIZE = 150_000;

class Return extends DBObject {
  extraData: DaneKreatora | null = null;

  constructor() {
    super();
    this._xmlType = 'com.kavel.data.DBForm';
    this.title = 'PIT-37 (zał. PIT/O), Jan Kowalski';
  }
}

/** Saving, reading and listing returns of real size. */
export default async function measure(): Promise<Figure[]> {
  Config.APP_TYPE = Config.APP_TYPE_ZELVO;
  RecordTree.init(SimpleCollection);
  Object.assign(RecordTree.DATA_TYPES, pitRecordTypes, {
    Array,
    Object,
    'mx.collections.ArrayCollection': SimpleCollection,
    'com.kavel.data.DBForm': Return,
    'com.kavel.data.DBPersonCompany': DBPersonCompany,
    'com.kavel.data.MetaHeader': MetaHeader,
  });
  // Nothing counts as saved before it is on the disk.
  await Journal.start();
  const service = new LocalDataService();
  DataService.addService(service, DataService.DB_LOCAL, true);
  const item = bigReturn(new Return());
  const size = `${Math.round(JSON.stringify(item.serializeToLocalStorage()).length / 1000)} kB`;
  const figures: Figure[] = [];
  const add = async (what: string, budget: number, step: () => unknown) => {
    const start = performance.now();
    await step();
    const first = performance.now() - start;
    figures.push({
      what,
      figure: await medianTime(step),
      budget,
      unit: 'ms',
      size: `${size}, first time ${first.toFixed(1)} ms`,
    });
  };

  const save = () => service.addUpdateObject(TABLE_FORMS, item, { profileId: 'p1' });
  await add('save a return, written through', 30, save);
  await add('read a return', 20, () => service.loadObjectById(TABLE_FORMS, item.id, { profileId: 'p1' }));
  for (let count = 1; count < 150; count++) {
    await service.addUpdateObject(TABLE_FORMS, Object.assign(new Return(), { extraData: item.extraData }), { profileId: 'p1' });
  }
  await add('save a return beside 149 others', 30, save);
  await add('list 150 returns by their headers', 50, () =>
    service.getCollection(TABLE_FORMS, { profileId: 'p1', headerOnly: true }),
  );
  return figures;
}

/** Fills a return with as many incomes as make it that big. */
export function bigReturn<R extends DBObject & { extraData: DaneKreatora | null }>(item: R): R {
  const { przychodyPodatnik } = (item.extraData = new DaneKreatora('2023', 1, true));
  for (let income = 0; JSON.stringify(item.serializeToLocalStorage()).length < TEXT_SIZE; income++) {
    przychodyPodatnik.push(Object.assign(new DanePrzychody(), { nazwa: `Zakład ${income}`, przychod: 1000.5 * income }));
  }
  return item;
}
