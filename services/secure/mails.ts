import { appendFileSync, existsSync, mkdirSync, readdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { strFromU8, unzipSync } from 'fflate';
import { Hono } from 'hono';
import { bodyLimit } from 'hono/body-limit';
import { HTTPException } from 'hono/http-exception';
import type { ServiceOptions } from '../options';
import { readText } from './readText';

const HEADER = '_json.data';
const MAX_SIZE = 50 * 1024 * 1024;

/** Takes mails and, since nothing leaves this machine, puts each into a folder of its own below "mails". */
export function mails({ dataDir, day }: ServiceOptions): Hono {
  const keep = (header: object, files: Record<string, Uint8Array> = {}) => {
    const all = join(dataDir, 'mails');
    mkdirSync(all, { recursive: true });
    const folder = join(all, `${day}-${String(readdirSync(all).length + 1).padStart(4, '0')}`);
    mkdirSync(folder);
    writeFileSync(join(folder, 'mail.json'), JSON.stringify(header, null, 2));
    for (const [name, content] of Object.entries(files)) writeFileSync(freePath(folder, name), content);
  };
  return new Hono()
    .post('/mail_file/:template{\\d+}', bodyLimit({ maxSize: MAX_SIZE }), async (c) => {
      const { [HEADER]: header, ...files } = unpack(new Uint8Array(await c.req.arrayBuffer()));
      keep({ template: c.req.param('template'), ...parseHeader(header) }, files);
      return c.text('OK');
    })
    .get('/upo/:mail/:refId/:symbol/:test/:title/:ext/:returnId', (c) => {
      const { mail, ...receipt } = c.req.param();
      const [symbol, title] = [receipt.symbol, receipt.title].map(readText);
      keep({ subject: 'UPO', mail: validMail(mail), ...receipt, symbol, title });
      return c.text('OK');
    })
    .get('/addedekwait/:form{\\d+}/:mail', (c) => {
      const mail = validMail(c.req.param('mail'));
      appendFileSync(join(dataDir, 'waiting-list.txt'), `${c.req.param('form')} ${mail}\n`);
      return c.text('OK');
    });
}

function validMail(text: string): string {
  const mail = readText(text);
  if (!/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(mail)) throw new HTTPException(400, { message: 'Nieprawidłowy adres e-mail' });
  return mail;
}

function unpack(archive: Uint8Array): Record<string, Uint8Array> {
  let size = 0;
  try {
    return unzipSync(archive, {
      filter: ({ originalSize }) => {
        size += originalSize;
        // A small archive may hold more than fits into memory.
        if (size > MAX_SIZE) throw new Error('too large');
        return true;
      },
    });
  } catch {
    throw new HTTPException(400, { message: 'Wiadomość nie jest archiwum ZIP albo jest za duża' });
  }
}

function parseHeader(content: Uint8Array | undefined): { mail: string } {
  try {
    const header = JSON.parse(strFromU8(content!));
    return { ...header, mail: validMail(header.mail) };
  } catch {
    throw new HTTPException(400, { message: 'Wiadomość nie ma poprawnego nagłówka' });
  }
}

/** A place in the folder for a file, whatever path its name holds. */
function freePath(folder: string, name: string): string {
  const safeName = name.replace(/[^\p{L}\p{N} ()._-]/gu, '_').replace(/^\.+/, '_');
  let path = join(folder, safeName);
  for (let number = 2; existsSync(path); number++) path = join(folder, `${number} ${safeName}`);
  return path;
}
