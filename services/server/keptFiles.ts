import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/** A file takes its name when it is whole: a kill on the way leaves no more than this behind. */
const UNFINISHED = '.unfinished';

/** Writes a file that is on the disk, whole, when this ends. A kill or a full disk leaves what was there before. */
export function writeKept(path: string, content: object, mode?: number): void {
  const unfinished = path + UNFINISHED;
  try {
    writeFileSync(unfinished, JSON.stringify(content, null, 2), { mode, flush: true });
    renameSync(unfinished, path);
  } catch (error) {
    rmSync(unfinished, { force: true });
    throw error;
  }
}

/** What a file holds, nothing when there is none. A damaged one is set aside, and whoever runs the services is told. */
export function readKept<T>(path: string): T | undefined {
  if (!existsSync(path)) return;
  const text = readFileSync(path, 'utf8');
  try {
    return JSON.parse(text);
  } catch {
    const aside = `${path}.damaged`;
    renameSync(path, aside);
    console.error(`A damaged file was set aside and counts no more: ${aside}`);
  }
}

/** The files of a folder in the order of their names. */
export function listKept(folder: string): string[] {
  mkdirSync(folder, { recursive: true });
  const paths = readdirSync(folder).map((name) => join(folder, name));
  for (const path of paths) if (path.endsWith(UNFINISHED)) rmSync(path, { force: true });
  return paths.filter((path) => path.endsWith('.json')).sort();
}
