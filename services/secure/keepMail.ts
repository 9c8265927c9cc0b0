import { existsSync, mkdirSync, readdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { ServiceOptions } from '../options';

type Place = Pick<ServiceOptions, 'dataDir' | 'day'>;

/** Since nothing leaves this machine, a mail is put into a folder of its own below "mails". */
export function keepMail({ dataDir, day }: Place, header: object, files: Record<string, Uint8Array> = {}): void {
  const all = join(dataDir, 'mails');
  mkdirSync(all, { recursive: true });
  const folder = join(all, `${day}-${String(readdirSync(all).length + 1).padStart(4, '0')}`);
  mkdirSync(folder);
  writeFileSync(join(folder, 'mail.json'), JSON.stringify(header, null, 2));
  for (const [name, content] of Object.entries(files)) writeFileSync(freePath(folder, name), content);
}

/** A place in the folder for a file, whatever path its name holds. */
function freePath(folder: string, name: string): string {
  const safeName = name.replace(/[^\p{L}\p{N} ()._-]/gu, '_').replace(/^\.+/, '_');
  let path = join(folder, safeName);
  for (let number = 2; existsSync(path); number++) path = join(folder, `${number} ${safeName}`);
  return path;
}
