import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { XMLNode } from '#util/XMLReader';
import { BindableObject } from './BindableObject';
import { DBAttachment } from './DBAttachment';
import { DBObject } from './DBObject';
import { DBProfile } from './DBProfile';
import { EdeklaracjaStatus } from './EdeklaracjaStatus';
import { FileAttachmentDef } from './FileAttachmentDef';
import { MetaHeader } from './MetaHeader';
import { ports } from './ports';
import { SimpleCollection } from './SimpleCollection';
import { XMLUtil } from './XMLUtil';

class Share extends BindableObject {
  active = true;
  isOwner = false;
  isCreator = false;
  item_id: string | null = null;
  profile_id: string | null = null;
  user_mail: string | null = null;
  user: any = null;
  declare parentVO: any;

  constructor() {
    super();
    Object.defineProperty(this, 'parentVO', { value: null, writable: true });
  }
}

beforeEach(() => {
  XMLUtil.init(SimpleCollection);
  Object.assign(XMLUtil.DATA_TYPES, {
    Array,
    Object,
    'mx.collections.ArrayCollection': SimpleCollection,
    'com.kavel.data.MetaHeader': MetaHeader,
    'com.kavel.data.DBProfile': DBProfile,
    'com.kavel.data.DBAttachment': DBAttachment,
    'com.kavel.drive.model.DBItemShare': Share,
  });
});

afterEach(() => {
  XMLUtil.init(null);
  for (const name of Object.keys(XMLUtil.DATA_TYPES)) delete XMLUtil.DATA_TYPES[name];
});

const ID = 'id5F3A9C1E0B7D4422A6E8C90D18F7B3E4';
const DATE = '{"@type":"Date","#text":1682935200000}';
const META =
  '{"@type":"com.kavel.data.MetaHeader","customTitle":{"@type":"Boolean","#text":"0"},"filled":{"@type":"Boolean","#text":"0"},' +
  '"fillTime":{"@type":"Number","#text":0},"noneditable":{"@type":"Boolean","#text":"0"},"nonremovable":{"@type":"Boolean","#text":"0"}}';

function profile(): DBProfile {
  vi.setSystemTime(Date.UTC(2023, 4, 1, 10));
  const record = new DBProfile();
  record.id = ID;
  record.title = 'domyślny';
  return record;
}

test('a stored record in all the forms that others read', () => {
  const record = profile();
  expect(JSON.stringify(record.serialize())).toBe(
    `{"@type":"com.kavel.data.DBProfile","id":"${ID}","meta_header":{"@type":"com.kavel.data.MetaHeader","filled":false,"customTitle":false,"noneditable":false,"nonremovable":false,"fillTime":0},"deleted":false,"archived":false,"version":0,"year":2023,"profile_type":1,"customData":{},"title":"domyślny"}`,
  );
  expect(JSON.stringify(record.serializeToXML())).toBe(
    `{"@type":"com.kavel.data.DBProfile","customData":{"@type":"Object"},"dataDod":${DATE},"dataMod":${DATE},"FormsList":{"@type":"Array"},"id":"${ID}","meta_header":${META},"profile_type":{"@type":"Number","#text":1},"title":"domyślny","year":{"@type":"int","#text":2023}}`,
  );
  expect(record.printObjectXML()).toBe(`<?xml version="1.0"?>
<data type="com.kavel.data.DBProfile">
  <customData type="Object"/>
  <dataDod type="Date">1682935200000</dataDod>
  <dataMod type="Date">1682935200000</dataMod>
  <FormsList type="Array"/>
  <id>${ID}</id>
  <meta_header type="com.kavel.data.MetaHeader">
    <customTitle type="Boolean">0</customTitle>
    <filled type="Boolean">0</filled>
    <fillTime type="Number">0</fillTime>
    <noneditable type="Boolean">0</noneditable>
    <nonremovable type="Boolean">0</nonremovable>
  </meta_header>
  <profile_type type="Number">1</profile_type>
  <title>domyślny</title>
  <year type="int">2023</year>
</data>`);

  record.version = 1;
  expect(JSON.stringify(record.serializeToLocalStorage(1))).toBe(
    `{"@type":"com.kavel.data.DBProfile","archived":{"@type":"Boolean","#text":"0"},"dataDod":${DATE},"dataMod":${DATE},"deleted":{"@type":"Boolean","#text":"0"},"id":"${ID}","meta_header":${META},"title":"domyślny"}`,
  );
  expect(JSON.stringify(record.serializeToLocalStorage(2))).toBe(
    `{"@type":"com.kavel.data.DBProfile","blob_size":{"@type":"Number","#text":0},"customData":{"@type":"Object"},"FormsList":{"@type":"Array"},"isHeaderOnly":{"@type":"Boolean","#text":"0"},"num_attachments":{"@type":"Number","#text":0},"permissions":{"@type":"Number","#text":8},"profile_type":{"@type":"Number","#text":1},"share_type":{"@type":"Number","#text":0},"version":{"@type":"Number","#text":1},"year":{"@type":"int","#text":2023}}`,
  );
});

test('a stored record is equal after each of its forms', () => {
  const record = profile();
  record.customData = { omitCheckNIP: ['1234563218'], note: 'ą & <b>' };
  record.meta_header.forms = ['123', '456'];
  record.meta_header.users = [{ g: 'P', gn: 1, NIP: '1234563218' }];
  let viaXML: any;
  XMLUtil.deserializeXML(record.printObjectXML(), (tree: XMLNode) => {
    viaXML = XMLUtil.normalizeResult(tree.data);
  });
  const viaTree = XMLUtil.deserializeXMLObject(JSON.parse(JSON.stringify(record.serializeToXML())));
  const viaJSON = new DBProfile();
  viaJSON.deserialize(JSON.parse(JSON.stringify(record.serialize(true, true))));
  for (const copy of [viaXML, viaTree, viaJSON, record.clone()]) {
    expect(copy).toBeInstanceOf(DBProfile);
    expect(copy.serialize()).toEqual(record.serialize());
    expect(copy.dataMod).toEqual(record.dataMod);
  }
});

test('the migrated form names the id "uuid" and is read back', () => {
  const item = new DBObject();
  const form = item.serialize(true, true);
  expect(form).toMatchObject({ uuid: item.id });
  expect(form).not.toHaveProperty('id');
  const copy = new DBObject();
  copy.deserialize(form);
  expect(copy.id).toBe(item.id);
});

test('shares and attachments are read into collections of their own and leave the data as they were', () => {
  const item = new DBObject();
  const data = { id: 'a', shares: [{ item_id: 'a' }, { item_id: 'b' }], attachments: [{ title: 'skan', uuid: 'x' }] };
  const before = structuredClone(data);
  item.deserialize(data);
  expect(data).toEqual(before);
  expect(item.getShares()).toEqual([expect.any(Share), expect.any(Share)]);
  expect(item.shares!.getItemAt(0)).toHaveProperty('parentVO', item);
  expect(item.getOwnShares()).toEqual([item.getShares()[0]]);
  expect(item.attachments!.getItemById('x')).toBeInstanceOf(DBAttachment);
  expect(item.clone().attachments!.getItemAt(0)!.title).toBe('skan');
  expect([new DBObject().getShares(), new DBObject().hasShareByEmail('a')]).toEqual([[], false]);
});

test('saving an edited item is announced once', () => {
  const item = new DBObject();
  const saved = vi.fn();
  item.addEventListener('dbItemSaved', saved);
  item.unsaved = false;
  item.unsaved = true;
  item.setSaved();
  item.setSaved();
  expect(saved).toHaveBeenCalledOnce();
});

test('the rows of the information box', () => {
  vi.spyOn(ports, 'itemType').mockReturnValue({ label: 'Dokument', icon: 'icon' });
  const item = new DBObject();
  item.dataMod = null;
  item.blob_size = 2048;
  item.deserialize({
    shares: [
      { isOwner: true, user: { name: 'Jan' } },
      { active: false, isOwner: true, user: { name: 'Ewa' } },
    ],
  });
  expect(item.getAttributesInfo()).toEqual([
    { label: 'Typ', value: 'Dokument', icon: 'icon' },
    { label: 'Dodano', value: '2024-02-15 12:00' },
    { label: 'Właściciel', value: 'Jan' },
    { label: 'Rozmiar', value: '2 kB' },
  ]);
});

test('the meta header types what it knows and keeps the rest', () => {
  const header = new MetaHeader();
  header.deserialize({
    edekl: { status: 200, dateSend: '2023-04-30' },
    files: [{ title: 'a' }],
    userAdd: 'x',
    users: [{ g: 'P' }],
  });
  expect(header.edekl).toBeInstanceOf(EdeklaracjaStatus);
  expect(header.edekl!.serializeToXML()).toMatchObject({ dateSend: '2023-04-30', status: { '#text': 200 } });
  expect(header.files!.getItemAt(0)).toBeInstanceOf(FileAttachmentDef);
  expect(header).toHaveProperty('userAdd', 'x');
  expect([header.getUserByTableName('P'), new MetaHeader().getUserByTableName('P')]).toEqual([{ g: 'P' }, null]);
});
