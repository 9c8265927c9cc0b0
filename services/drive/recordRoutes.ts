import { zipSync } from 'fflate';
import { type Context, Hono } from 'hono';
import { MD5Util } from '#util/MD5Util';
import { parseRecord, readFields } from '../product/readRequest';
import { MAX_BODY } from '../server/createServer';
import { unpack } from '../server/unpack';
import { type Accounts, type Member, refusal } from './Accounts';
import type { ListEntry, Listed } from './compare';
import type { Records, Upload } from './Records';

/** Bringing the returns of a device and of the drive into step. */
export function recordRoutes(records: Records, accounts: Accounts): Hono<Member> {
  return new Hono<Member>()
    .post('/syncFiles', async (c) => {
      const listed = (await readList(c)).forms as Listed;
      const { account } = c.var;
      const { passwordSample = account.passwordSample } = await readFields(c);
      if (passwordSample !== account.passwordSample) accounts.change(account, { passwordSample });
      return c.json({ ...listOf(records.compare(account.id, listed ?? {})), passwordSample });
    })
    .post('/downloadMany', async (c) => {
      const { forms = {} } = ((await readList(c)).Zelvo ?? {}) as { forms?: object };
      const contents = Object.keys(forms).map((id) => [id, records.read(c.var.account.id, id)] as const);
      const found = contents.filter((entry): entry is [string, Uint8Array] => entry[1] !== undefined);
      const archive = zipSync(Object.fromEntries(found), { level: 0 });
      return c.body(archive as Uint8Array<ArrayBuffer>, 200, { 'Content-Type': 'application/zip' });
    })
    .post('/uploadMany', async (c) => {
      const { zippedFiles } = await c.req.parseBody();
      if (!(zippedFiles instanceof File)) throw refusal(400, 'Brak archiwum dokumentów');
      const contents = unpack(new Uint8Array(await zippedFiles.arrayBuffer()), MAX_BODY);
      const entries = Object.entries(((await readList(c)).forms ?? {}) as Record<string, Upload['entry']>);
      const uploads = entries.map(([id, entry]): [string, Upload] => {
        const content = contents[id];
        const isWhole = isId(id) && content && MD5Util.getMD5formUint8Array(content) === entry.checksum;
        if (!isWhole || !Number.isSafeInteger(entry.datemod)) throw refusal(400, 'Dokument dotarł uszkodzony');
        return [id, { entry, content }];
      });
      const newer = records.save(c.var.account.id, Object.fromEntries(uploads));
      if (!Object.keys(newer).length) return c.json({ status: 'ok', message: '' });
      const message = 'Dokument zmieniono na innym urządzeniu';
      return c.json({ errorCode: 422, message, metaData: listOf(newer) }, 422);
    })
    .post('/updateFile', async (c) => {
      const { fileId = '', dateMod, profileName, profileYear, isDeleted, ...fields } = await readFields(c);
      if (!isId(fileId) || isDeleted !== 'true') throw refusal(400, 'Niepoprawny opis dokumentu');
      const entry = { ...fields, profilename: profileName, profileyear: profileYear };
      records.remove(c.var.account.id, fileId, Number(dateMod) || 0, entry);
      return c.json({ status: 'ok', message: '' });
    });
}

function isId(text: string): boolean {
  return /^[\w-]{1,100}$/.test(text);
}

function listOf(forms: Record<string, ListEntry>) {
  return { Zelvo: { forms } };
}

/** The list that comes with a request, an empty one for none. */
async function readList(c: Context): Promise<Record<string, unknown>> {
  const { fileList = '{}' } = await readFields(c);
  try {
    return parseRecord(fileList);
  } catch {
    throw refusal(400, 'Niepoprawna lista dokumentów');
  }
}
