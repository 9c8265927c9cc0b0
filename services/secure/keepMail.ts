import { existsSync, mkdirSync, readdirSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { ServiceOptions } from '../options';

type Place = Pick<ServiceOptions, 'dataDir' | 'day'>;

/** Since nothing leaves this machine, a mail is put into a folder of its own below "mails". */
export function keepMail({ dataDir, day }: Place, header: object, files: Record<string, Uint8Array> = {}): void {
  const all = join(dataDir, 'mails');
  // It takes its name when it is whole. What a kill or a full disk has left of another one gives way.
  const unfinished = join(all, '.unfinished');
  rmSync(unfinished, { recursive: true, force: true });
  mkdirSync(unfinished, { recursive: true });
  writeFileSync(join(unfinished, 'mail.json'), JSON.stringify(header, null, 2));
  const taken = new Set(['mail.json']);
  for (const [name, content] of Object.entries(files)) writeFileSync(join(unfinished, freeName(taken, name)), content);
  const folderOf = (number: number) => join(all, `${day}-${String(number).padStart(4, '0')}`);
  let number = readdirSync(all).length;
  while (existsSync(folderOf(number))) number++;
  renameSync(unfinished, folderOf(number));
}

/** A name for a file that none of the others has, whatever path it holds: only a number before it ends in a comma. */
function freeName(taken: Set<string>, name: string): string {
  const safeName = name
    .slice(-100)
    .replace(/[^\p{L}\p{N} ()._-]/gu, '_')
    .replace(/^\.+/, '_');
  const free = taken.has(safeName.toLowerCase()) ? `${taken.size}, ${safeName}` : safeName;
  taken.add(free.toLowerCase());
  return free;
}
