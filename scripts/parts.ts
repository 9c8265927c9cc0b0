/** What the bundler tells of a module. */
interface ModuleInfo {
  code?: string | null;
  importedIds: readonly string[];
  dynamicallyImportedIds: readonly string[];
}

interface Bundler {
  getModuleInfo(id: string): ModuleInfo | null;
}

/** Modules that are fetched as one file. */
interface Part {
  modules: string[];
  size: number;
  /** The modules fetched later with which it comes. */
  users: Set<string>;
  needs: Set<Part>;
}

/** As many characters of source take a page as long as one more request. */
const REQUEST = 30_000;

/**
 * Says which modules are one file: "app" has what `start` imports but for those that it only hands on, and all others come
 * with what the same pages need. Left to itself, the bundler makes a file for each set of pages, and a page fetches a hundred.
 */
export function nameParts(start: string, isHandedOn: (id: string) => boolean): (id: string, bundler: Bundler) => string | null {
  let names: Map<string, string> | undefined;
  return (id, bundler) => {
    names ??= planParts(start, isHandedOn, (module) => bundler.getModuleInfo(module) ?? NOTHING);
    return names.get(id) ?? null;
  };
}

const NOTHING: ModuleInfo = { importedIds: [], dynamicallyImportedIds: [] };

function planParts(start: string, isHandedOn: (id: string) => boolean, infoOf: (id: string) => ModuleInfo): Map<string, string> {
  const first = new Set([start]);
  // Each of these sets grows while it is walked through.
  for (const id of first) for (const next of infoOf(id).importedIds) if (!isHandedOn(next)) first.add(next);
  const users = new Map<string, Set<string>>();
  const later = new Set([start]);
  for (const entry of later) {
    const needed = new Set([entry]);
    for (const id of needed) {
      const { dynamicallyImportedIds, importedIds } = infoOf(id);
      for (const next of dynamicallyImportedIds) later.add(next);
      for (const next of importedIds) if (entry === start || !first.has(next)) needed.add(next);
      if (!first.has(id)) users.set(id, (users.get(id) ?? new Set()).add(entry));
    }
  }
  const parts = findParts(users, infoOf);
  // What is handed on may be needed by every other part.
  const handedOn = parts.filter((part) => part.users.has(start));
  const others = joinParts(parts.filter((part) => !part.users.has(start)));
  const names = new Map([...first].map((id) => [id, 'app']));
  for (const [number, { modules }] of [...handedOn, ...others].entries())
    for (const id of modules) names.set(id, `part${number}`);
  return names;
}

/** One part for all modules with the same users. */
function findParts(users: Map<string, Set<string>>, infoOf: (id: string) => ModuleInfo): Part[] {
  const parts = new Map<string, Part>();
  const partOf = new Map<string, Part>();
  for (const [id, entries] of users) {
    const key = [...entries].sort().join();
    const part = parts.get(key) ?? { modules: [], size: 0, users: entries, needs: new Set() };
    part.modules.push(id);
    part.size += infoOf(id).code?.length ?? 0;
    parts.set(key, part);
    partOf.set(id, part);
  }
  for (const [id, part] of partOf) {
    for (const next of infoOf(id).importedIds) if (partOf.has(next)) part.needs.add(partOf.get(next)!);
  }
  for (const part of parts.values()) part.needs.delete(part);
  return [...parts.values()];
}

/** Joins each part, the small ones first, with the one that saves the most, until none saves anything. */
function joinParts(parts: Part[]): Part[] {
  const joined = new Set(parts);
  const waiting = new Set([...parts].sort((a, b) => a.size - b.size));
  for (const part of waiting) {
    if (!joined.has(part)) continue;
    const partner = [...joined]
      .filter((other) => other !== part && saving(part, other) > 0)
      .sort((a, b) => saving(part, b) - saving(part, a))
      // A part runs after those that it needs: two of them can't need each other.
      .find((other) => !needsByOthers(part, other) && !needsByOthers(other, part));
    if (!partner) continue;
    join(partner, part, joined);
    // Its turn comes again.
    waiting.delete(partner);
    waiting.add(partner);
  }
  return [...joined];
}

/** What pages gain if two parts are one: a request for each that needs both, less what the others fetch in vain. */
function saving(one: Part, other: Part): number {
  const both = [...one.users].filter((user) => other.users.has(user)).length;
  return both * REQUEST - (one.users.size - both) * other.size - (other.users.size - both) * one.size;
}

/** Whether a part needs another one by way of a third. */
function needsByOthers(part: Part, other: Part): boolean {
  const needed = new Set([...part.needs].filter((next) => next !== other));
  for (const { needs } of needed) for (const next of needs) needed.add(next);
  return needed.has(other);
}

function join(part: Part, added: Part, parts: Set<Part>): void {
  parts.delete(added);
  part.modules.push(...added.modules);
  part.size += added.size;
  for (const user of added.users) part.users.add(user);
  for (const needed of added.needs) part.needs.add(needed);
  for (const { needs } of parts) if (needs.delete(added)) needs.add(part);
  part.needs.delete(part);
}
