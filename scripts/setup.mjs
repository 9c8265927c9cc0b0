import { execFileSync, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { chromiumPath, findProgram } from './chromium.mjs';

// For this alone `npm run build` runs the file, too.
const [major, minor] = process.versions.node.split('.').map(Number);
if (major < 20 || major === 21 || (major === 20 && minor < 19) || (major === 22 && minor < 12)) {
  console.error(`Zelvo needs Node.js 20.19 or later, or 22.12 or later. This is ${process.versions.node}.`);
  process.exit(1);
}

export const root = dirname(dirname(fileURLToPath(import.meta.url)));
process.chdir(root);

export const say = (text) => console.log(`\n— ${text}`);

/** Runs a tool of the project; a failure ends the whole command with its status. */
export function run(command, args, options = {}) {
  const { status, error } = spawnSync(command, args, { stdio: 'inherit', ...options });
  if (error) console.error(error.message);
  if (status !== 0) process.exit(status || 1);
}

export const tool = (name, ...args) => run(process.execPath, [join(root, 'node_modules', BINARIES[name]), ...args]);
const BINARIES = {
  vite: 'vite/bin/vite.js',
  vitest: 'vitest/vitest.mjs',
  tsc: 'typescript/bin/tsc',
  biome: '@biomejs/biome/bin/biome',
};

const digest = (...parts) => parts.reduce((hash, part) => hash.update(part), createHash('sha256')).digest('hex');
const upToDate = (mark, state) => existsSync(mark) && readFileSync(mark, 'utf8') === state;

/** Installs the packages of the lock file, unless they are there. */
export function installPackages() {
  const mark = 'node_modules/.installed';
  const state = digest(readFileSync('package-lock.json'));
  if (upToDate(mark, state)) return;
  say('Installing packages');
  run('npm', ['ci', '--ignore-scripts', '--no-audit', '--no-fund'], { shell: process.platform === 'win32' });
  writeFileSync(mark, state);
}

/** A function that installs a package of Debian's; nothing where the machine has none, or doesn't let us. */
function systemPackages() {
  if (!existsSync('/usr/bin/apt-get') || process.getuid?.() !== 0) return null;
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
  const apt = (...task) => spawnSync('apt-get', [...task, '-qq'], { stdio: 'inherit', env });
  apt('update');
  return (name) => apt('install', '-y', '--no-install-recommends', name);
}

/** Tests need a Chromium; where the system's packages can bring it, they do. */
export function installChromium() {
  if (chromiumPath()) return;
  say("Installing Chromium from the system's packages");
  const install = systemPackages();
  // Older systems have only the one with windows.
  for (const name of ['chromium-headless-shell', 'chromium']) if (!chromiumPath()) install?.(name);
  if (chromiumPath()) return;
  console.error('The tests need Chromium. Install it (on Debian: apt-get install chromium) or name its program in CHROMIUM.');
  process.exit(1);
}

/** Firefox, and the engine of Safari with its driver and a screen for it: each program and its package. */
const OTHER_BROWSERS = { 'firefox-esr': 'firefox-esr', WebKitWebDriver: 'webkit2gtk-driver', Xvfb: 'xvfb' };

export function installOtherBrowsers() {
  const findMissing = () => Object.entries(OTHER_BROWSERS).filter(([program]) => !findProgram(program));
  if (!findMissing().length) return;
  say("Installing Firefox and WebKit from the system's packages");
  const install = systemPackages();
  for (const [, name] of findMissing()) install?.(name);
  const missing = findMissing().map(([program]) => program);
  if (!missing.length) return;
  console.error(
    `These tests need ${missing.join(', ')} (on Debian: apt-get install ${Object.values(OTHER_BROWSERS).join(' ')}).`,
  );
  process.exit(1);
}

function* sourceFiles(folder) {
  for (const name of readdirSync(folder).sort()) {
    const path = join(folder, name);
    if (statSync(path).isDirectory()) yield* sourceFiles(path);
    else if (!/\.test\./.test(name)) yield path;
  }
}

/** Builds application and services, unless nothing has changed since the last time. */
export function build() {
  const files = ['src', 'host', 'public', 'services'].flatMap((folder) => [...sourceFiles(folder)]);
  const settings = ['vite.config.ts', 'vite.services.config.ts', 'tsconfig.json', 'package-lock.json'];
  const state = digest(...[...files, ...settings].flatMap((file) => [file, readFileSync(file)]));
  if (upToDate('dist/.built', state)) return;
  say('Building application and services');
  tool('vite', 'build', '--logLevel', 'warn');
  tool('vite', 'build', '--config', 'vite.services.config.ts', '--logLevel', 'warn');
  writeFileSync('dist/.built', state);
}

/** What stands on the branch: printed with figures, so that they can be told apart. */
export const revision = () => {
  try {
    return execFileSync('git', ['rev-parse', '--short', 'HEAD'], { encoding: 'utf8' }).trim();
  } catch {
    return 'unknown';
  }
};
