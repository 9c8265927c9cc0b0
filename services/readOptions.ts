import { accessSync, chmodSync, constants, existsSync, mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { defaultOptions, EDITIONS } from './options';

const defaults = defaultOptions();
const OPTIONS = {
  port: { type: 'string', default: '8080' },
  /** Without one it is a day in the season of the newest tax year; a site elsewhere takes the real one, and so do its services. */
  day: { type: 'string' },
  data: { type: 'string', default: defaults.dataDir },
  app: { type: 'string', default: defaults.appDir },
  edition: { type: 'string', default: 'pit' },
  /** The application's address on another web server, whose pages are answered too. */
  site: { type: 'string' },
  testing: { type: 'boolean', default: false },
  /** The port of the signing assistant; without one a program of the user's signs. */
  assistant: { type: 'string' },
} as const;

/** Whoever starts the services is told in a sentence what to mend. */
export function refuse(reason: string): never {
  console.error(reason);
  process.exit(2);
}

/** What the command line says, with each value checked and the folder for data made. */
export function readOptions() {
  const { app, assistant, data, edition: name, port, site, testing, ...given } = parse();
  const day = given.day ?? (site ? new Date().toLocaleDateString('sv') : defaults.day);
  const edition = EDITIONS.find((known) => known === name);
  if (!isDay(day)) refuse(`"${day}" is no day of the form YYYY-MM-DD.`);
  if (!edition) refuse(`There is no edition "${name}", but ${EDITIONS.join(' and ')}.`);
  if (site && !/^https?:\/\/./.test(site)) refuse(`The site "${site}" is no address, such as https://www.example.pl/pit/.`);
  if (!existsSync(join(app, 'index.html'))) refuse(`There is no built application in "${app}": npm start builds one.`);
  prepareFolder(data);
  return {
    day,
    edition,
    site,
    testing,
    appDir: app,
    dataDir: data,
    port: toPort(port),
    assistant: assistant === undefined ? undefined : toPort(assistant),
  };
}

function parse() {
  try {
    return parseArgs({ options: OPTIONS }).values;
  } catch (error) {
    const names = Object.keys(OPTIONS).map((name) => `--${name}`);
    return refuse(`${(error as Error).message.split('. ')[0]}. There are ${names.join(', ')}.`);
  }
}

const isDay = (text: string) => /^\d{4}-\d{2}-\d{2}$/.test(text) && new Date(`${text}T00:00Z`).toJSON()?.slice(0, 10) === text;

function toPort(text: string): number {
  const port = Number(text);
  return /^\d+$/.test(text) && port < 65_536 ? port : refuse(`"${text}" is no port: name a number up to 65535.`);
}

/** Returns and mails lie there: they concern nobody else on this machine. */
function prepareFolder(path: string): void {
  process.umask(0o077);
  try {
    mkdirSync(path, { recursive: true });
    accessSync(path, constants.W_OK);
    // It was made for all to read once.
    if (path === defaults.dataDir) chmodSync(path, 0o700);
  } catch (error) {
    refuse(`The folder "${path}" can't be written (${(error as NodeJS.ErrnoException).code}): name another one with --data.`);
  }
}
