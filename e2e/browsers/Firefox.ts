import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { WebSocket } from 'ws';
import { type InputSource, Visitor } from './Visitor';

export class Firefox extends Visitor {
  private readonly answers = new Map<number, (answer: any) => void>();
  private window = '';
  private asked = 0;

  private constructor(
    private readonly socket: WebSocket,
    private readonly program: ChildProcess,
    private readonly profile: string,
  ) {
    super();
    socket.on('message', (text) => {
      const answer = JSON.parse(String(text));
      this.answers.get(answer.id)?.(answer);
      this.answers.delete(answer.id);
    });
  }

  static async start(): Promise<Firefox> {
    const profile = mkdtempSync(join(tmpdir(), 'zelvo-firefox-'));
    const options = ['--headless', '--no-remote', '--profile', profile, '--remote-debugging-port', '0'];
    const program = spawn('firefox-esr', options, { stdio: ['ignore', 'ignore', 'pipe'] });
    const address = await new Promise<string>((told, failed) => {
      program.stderr!.on('data', (text) => {
        const match = /ws:\S+/.exec(String(text));
        if (match) told(match[0]);
      });
      program.once('error', failed);
      program.once('exit', () => failed(new Error('Firefox ended before it was ready.')));
    });
    const socket = new WebSocket(`${address}/session`);
    await once(socket, 'open');
    const firefox = new Firefox(socket, program, profile);
    await firefox.ask('session.new', { capabilities: {} });
    [firefox.window] = await firefox.windows();
    return firefox;
  }

  async open(url: string): Promise<void> {
    await this.ask('browsingContext.navigate', { context: this.window, url, wait: 'complete' });
  }

  /** What goes to the page and back is text: the protocol has a form of its own for everything else. */
  async run<A extends unknown[], T>(task: (...args: A) => T, ...args: A): Promise<Awaited<T>> {
    const { exceptionDetails, result } = await this.ask('script.evaluate', {
      expression: `(async () => JSON.stringify((await (${task})(...${JSON.stringify(args)})) ?? null))()`,
      target: { context: this.window },
      awaitPromise: true,
    });
    if (exceptionDetails) throw new Error(exceptionDetails.text);
    return JSON.parse(result.value);
  }

  async act(source: InputSource): Promise<void> {
    await this.ask('input.performActions', { context: this.window, actions: [source] });
  }

  async windows(): Promise<string[]> {
    const { contexts } = await this.ask('browsingContext.getTree', { maxDepth: 0 });
    return contexts.map(({ context }: { context: string }) => context);
  }

  async turnTo(window: string): Promise<void> {
    this.window = window;
  }

  async leave(): Promise<void> {
    this.socket.close();
    this.program.kill();
    await once(this.program, 'exit');
    rmSync(this.profile, { recursive: true, force: true });
  }

  private async ask(method: string, params: object): Promise<any> {
    const id = ++this.asked;
    const answered = new Promise<any>((resolve) => this.answers.set(id, resolve));
    this.socket.send(JSON.stringify({ id, method, params }));
    const { error, message, result } = await answered;
    if (error) throw new Error(`${error}: ${message}`);
    return result;
  }
}
