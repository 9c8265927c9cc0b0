import { cpSync, mkdtempSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { extname, join, normalize } from 'node:path';

/** The types that any web server knows. */
const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.json': 'application/json',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.gif': 'image/gif',
  '.woff2': 'font/woff2',
};

/** A web server that only hands out files: the built application below "/pit/", installed as docs/installation.md tells. */
export class PlainServer {
  readonly folder = mkdtempSync(join(tmpdir(), 'site-'));
  private policy = '';

  private constructor(private readonly server: Server) {
    cpSync('dist/app', join(this.folder, 'pit'), { recursive: true });
  }

  static async start(): Promise<PlainServer> {
    const server = createServer();
    await new Promise<void>((done) => server.listen(0, '127.0.0.1', done));
    const site = new PlainServer(server);
    server.on('request', ({ url = '' }, response) => {
      const path = normalize(new URL(url, site.address).pathname);
      const file = join(site.folder, decodeURIComponent(path.endsWith('/') ? `${path}index.html` : path));
      try {
        const body = readFileSync(file);
        response.writeHead(200, { 'Content-Type': TYPES[extname(file)] ?? '', 'Content-Security-Policy': site.policy }).end(body);
      } catch {
        response.writeHead(404, { 'Content-Type': TYPES['.html'] }).end('<h1>404 Not Found</h1>');
      }
    });
    return site;
  }

  get address(): string {
    return `http://localhost:${(this.server.address() as AddressInfo).port}/pit/`;
  }

  /** Takes over what the page on installing says, with the address of the services in place of its example, and more settings. */
  install(services: string, more = ''): void {
    const page = readFileSync('docs/installation.md', 'utf8').replaceAll('https://uslugi.example', services.slice(0, -1));
    const [, settings] = /```js\n(.*?)```/s.exec(page)!;
    const [, policy] = /Content-Security-Policy "(.*?)"/.exec(page)!;
    writeFileSync(join(this.folder, 'pit/settings.js'), settings.replace(/};\s*$/, `${more} };`));
    this.policy = policy;
  }

  /** Puts a newer build in the place of the old one, none of whose files is left. */
  replace(): void {
    const assets = join(this.folder, 'pit/assets');
    const names = readdirSync(assets);
    const newName = new RegExp(names.map((name) => name.replaceAll('.', '\\.')).join('|'), 'g');
    const files = readdirSync(join(this.folder, 'pit'), { recursive: true, encoding: 'utf8' });
    for (const file of files.filter((name) => /\.(js|css|html)$/.test(name))) {
      const path = join(this.folder, 'pit', file);
      writeFileSync(path, readFileSync(path, 'utf8').replace(newName, 'new$&'));
    }
    for (const name of names) renameSync(join(assets, name), join(assets, `new${name}`));
  }

  stop(): void {
    this.server.close();
    this.server.closeAllConnections();
    rmSync(this.folder, { recursive: true });
  }
}
