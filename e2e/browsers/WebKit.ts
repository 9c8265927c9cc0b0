import { type ChildProcess, spawn } from 'node:child_process';
import { existsSync, readdirSync } from 'node:fs';
import { createServer } from 'node:net';
import { setTimeout } from 'node:timers/promises';
import { type InputSource, Visitor } from './Visitor';

/** Safari's engine, in the small browser that comes with it. It has no mode without a screen. */
export class WebKit extends Visitor {
  private constructor(
    private readonly session: string,
    private readonly programs: ChildProcess[],
  ) {
    super();
  }

  static async start(): Promise<WebKit> {
    const [screen, display] = await startScreen();
    const port = await freePort();
    const driver = spawn('WebKitWebDriver', [`--port=${port}`], { env: { ...process.env, DISPLAY: `:${display}` } });
    const address = `http://127.0.0.1:${port}/session`;
    const answers = () => fetch(address.replace('session', 'status')).catch(() => null);
    while (!(await answers())) await setTimeout(50);
    const options = { binary: findBrowser(), args: ['--automation'] };
    const capabilities = { alwaysMatch: { browserName: 'MiniBrowser', 'webkitgtk:browserOptions': options } };
    const { sessionId } = await ask('POST', address, { capabilities });
    return new WebKit(`${address}/${sessionId}`, [driver, screen]);
  }

  async open(url: string): Promise<void> {
    await ask('POST', `${this.session}/url`, { url });
  }

  async run<A extends unknown[], T>(task: (...args: A) => T, ...args: A): Promise<Awaited<T>> {
    return ask('POST', `${this.session}/execute/sync`, { script: `return (${task})(...arguments)`, args });
  }

  async act(source: InputSource): Promise<void> {
    await ask('POST', `${this.session}/actions`, { actions: [source] });
  }

  windows(): Promise<string[]> {
    return ask('GET', `${this.session}/window/handles`);
  }

  async turnTo(handle: string): Promise<void> {
    await ask('POST', `${this.session}/window`, { handle });
  }

  async leave(): Promise<void> {
    await ask('DELETE', this.session).catch(() => {});
    for (const program of this.programs) program.kill();
  }
}

async function ask(method: string, address: string, body?: object): Promise<any> {
  const answer = await fetch(address, { method, body: body && JSON.stringify(body) });
  const { value } = (await answer.json()) as any;
  if (!answer.ok) throw new Error(`${value.error}: ${value.message}`);
  return value;
}

/** The screen chooses a number that is free, and tells it. */
async function startScreen(): Promise<[ChildProcess, number]> {
  const options = ['-displayfd', '1', '-screen', '0', '1280x1000x24'];
  const screen = spawn('Xvfb', options, { stdio: ['ignore', 'pipe', 'ignore'] });
  const display = await new Promise<number>((told, failed) => {
    screen.stdout!.once('data', (text) => told(Number(text)));
    screen.once('error', failed);
  });
  return [screen, display];
}

function freePort(): Promise<number> {
  return new Promise((found) => {
    const server = createServer().listen(0, '127.0.0.1', () => {
      const { port } = server.address() as { port: number };
      server.close(() => found(port));
    });
  });
}

/** It lies with the libraries of the machine's own kind. */
function findBrowser(): string {
  for (const kind of readdirSync('/usr/lib')) {
    const browser = `/usr/lib/${kind}/webkit2gtk-4.1/MiniBrowser`;
    if (existsSync(browser)) return browser;
  }
  throw new Error('There is no MiniBrowser of WebKit.');
}
