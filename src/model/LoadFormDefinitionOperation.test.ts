import { ecb } from '@noble/ciphers/aes.js';
import { strToU8, zipSync } from 'fflate';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ActionCommands } from '#actions/ActionCommands';
import { LoadModelsCSVOperation } from '#fields/LoadModelsCSVOperation';
import { FaultVO } from '#lib/FaultVO';
import { BaseService } from '#net/BaseService';
import { Config } from '#settings/Config';
import { features } from '#settings/features';
import { bytesToBase64, bytesToText } from '#util/conversions';
import { BriskoCollections } from './BriskoCollections';
import { DBFormDef } from './DBFormDef';
import { DownloadFileFormOperation } from './DownloadFileFormOperation';
import { LoadFormDefinitionOperation } from './LoadFormDefinitionOperation';
import { LoadOlvarFormDefinitionOperation } from './LoadOlvarFormDefinitionOperation';

const DEFINITION = '<doc><formDef symbol="X (2)" id="7" getThumb="x" formData="x"/><page><field id="p1" type="t"/></page></doc>';
const WIZARD = '<doc><section label="Start"><field id="p1" type="t"/></section></doc>';
let archive: ArrayBuffer | FaultVO;

beforeEach(() => {
  Config.APP_TYPE = Config.APP_TYPE_ZELVO;
  Reflect.set(globalThis, 'defDruki', [{ id: '5' }]);
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.spyOn(LoadModelsCSVOperation.prototype, 'execute').mockImplementation(function (this: LoadModelsCSVOperation) {
    this.applyFault(new FaultVO(404));
  });
  vi.spyOn(BaseService, 'load').mockImplementation(async () => {
    if (archive instanceof FaultVO) throw archive;
    return archive;
  });
});

afterEach(() => {
  Reflect.deleteProperty(globalThis, 'defDruki');
  Reflect.deleteProperty(BriskoCollections, '_instance');
  DBFormDef.catalogue = null;
  Config.APP_TYPE = null;
});

function pack(files: Record<string, string>): ArrayBuffer {
  const bytes = Object.entries(files).map(([name, text]) => [name, strToU8(text)]);
  return zipSync(Object.fromEntries(bytes)).buffer as ArrayBuffer;
}

/** As the server of form definitions enciphers them. */
function encipher(text: string): string {
  return `crypt${bytesToBase64(ecb(strToU8(features.keys.formPackages)).encrypt(strToU8(text)))}`;
}

/** A copy with another value at a place that is found from the first or the last occurrence of a signature. */
function patched(signature: number, offset: number, value: number): ArrayBuffer {
  const copy = pack({ '5.xml': DEFINITION }).slice(0);
  const view = new DataView(copy);
  let at = 0;
  while (view.getUint32(at, true) !== signature) at++;
  view.setUint32(at + offset, value, true);
  return copy;
}

test.each([
  ['plain', DEFINITION, WIZARD],
  ['enciphered', encipher(DEFINITION), encipher(WIZARD)],
])('a %s package fills its entry, which keeps its id', async (_kind, definition, wizard) => {
  archive = pack({ '5.xml': definition, 'xml.wizard': wizard, '1.png': 'picture' });
  const entry = new DBFormDef('5');
  expect(await new LoadFormDefinitionOperation(entry).asyncExecute()).toBe(entry);
  expect([entry.id, entry.symbol, entry.getThumb]).toEqual(['5', 'X (2)', DBFormDef.prototype.getThumb]);
  expect(entry.formData!.fields.map(({ id }) => id)).toEqual(['p1']);
  expect(bytesToText(entry.formData!.files['1.png'])).toBe('picture');
  expect(entry.wizardData!.doc!.section.$.label).toBe('Start');
});

test('an empty wizard document is none', async () => {
  archive = pack({ '5.xml': DEFINITION, 'xml.wizard': '' });
  expect((await new LoadFormDefinitionOperation(new DBFormDef('5')).asyncExecute())!.wizardData).toBeNull();
});

const UNREADABLE = expect.stringContaining('Nie udało się wczytać formularza');
const DIRECTORY = 0x02014b50;

test.each([
  ['no answer', () => new FaultVO(404, 'Brak'), 'Brak'],
  ['no archive', () => new ArrayBuffer(50), UNREADABLE],
  ['no definition', () => pack({ '6.xml': DEFINITION }), UNREADABLE],
  ['a wrong checksum', () => patched(DIRECTORY, 16, 1), UNREADABLE],
  ['a size beyond reason', () => patched(DIRECTORY, 24, 0xfffffff0), UNREADABLE],
  ['more content than it tells of', () => patched(DIRECTORY, 24, 10), UNREADABLE],
  ['a place outside', () => patched(DIRECTORY, 42, 0x7fffffff), UNREADABLE],
  ['text', () => pack({ '5.xml': 'a'.repeat(60) }), UNREADABLE],
  ['another document', () => pack({ '5.xml': '<html/>' }), UNREADABLE],
  ['a broken wizard', () => pack({ '5.xml': DEFINITION, 'xml.wizard': '<doc>' }), UNREADABLE],
  [
    'entities of its own',
    () => pack({ '5.xml': '<!DOCTYPE doc [<!ENTITY a "b">]><doc><formDef symbol="&a;"/></doc>' }),
    UNREADABLE,
  ],
])('a package with %s ends in a message and leaves the entry as it was', async (_case, make, message) => {
  archive = make();
  const entry = new DBFormDef('5');
  await expect(new LoadFormDefinitionOperation(entry).asyncExecute()).rejects.toMatchObject({ message });
  expect(entry.symbol).toBe('?');
  expect(entry.formData!.fields).toHaveLength(0);
});

test('a partner’s package hands its file to the user', async () => {
  const download = vi.spyOn(ActionCommands, 'downloadFile').mockResolvedValue(undefined);
  archive = pack({ 'formdefxml.fdx': '<doc><formDef><runFile>a.exe</runFile></formDef></doc>', 'a.exe': encipher('program') });
  await new LoadOlvarFormDefinitionOperation(new DBFormDef('5')).asyncExecute();
  const [bytes, ...others] = download.mock.lastCall!;
  expect(bytesToText(bytes)).toMatch(/^program/);
  expect(others).toEqual(['your_file', 'application/octet-stream']);
});

test.each([
  ['<doc><formDef/></doc>', 'Błąd podczas otwierania dokumentu'],
  ['<doc><formDef><runFile>b</runFile></formDef></doc>', 'Błąd ładowania plików z archiwum ZIP'],
  ['', UNREADABLE],
])('a partner’s package with %s hands nothing over', async (document, message) => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  archive = pack({ 'formdefxml.fdx': document });
  await expect(new DownloadFileFormOperation(new DBFormDef('5')).asyncExecute()).rejects.toMatchObject({ message });
});
