import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { launchOptions } from './chromium.mjs';
import { build as buildApplication, installChromium, installPackages, revision, root, say } from './setup.mjs';

// npm run bench [-- store …]: measures what bench/ says and prints one table. A file gives its figures as default export;
// x.ts runs in a page of Chromium, where it gets the hands of a user, x.node.ts in Node, where it gets the browser.
installPackages();
installChromium();
buildApplication();
// Packages are there only now.
const { chromium } = await import('playwright-core');
const { build } = await import('vite');
const chosen = process.argv.slice(2);
const files = readdirSync('bench').filter((file) => file !== 'figures.ts' && file.endsWith('.ts'));
const names = files.map((file) => file.slice(0, -3)).filter((name) => !chosen.length || chosen.includes(name.split('.')[0]));

const bundle = (entries, outDir, ssr) =>
  build({
    configFile: false,
    logLevel: 'warn',
    publicDir: false,
    resolve: { tsconfigPaths: true },
    build: {
      ssr,
      outDir,
      target: 'es2022',
      chunkSizeWarningLimit: 5000,
      rolldownOptions: {
        input: Object.fromEntries(entries.map((name) => [name, join(root, 'bench', `${name}.ts`)])),
        preserveEntrySignatures: 'strict',
        output: { keepNames: true, entryFileNames: '[name].js' },
      },
    },
  });

const inNode = names.filter((name) => name.endsWith('.node'));
const inPage = names.filter((name) => !inNode.includes(name));
// What is measured looks as it does in the application.
const [styles] = readdirSync('dist/app/assets').filter((file) => /^main-.*\.css$/.test(file));
const host = `<!doctype html><link rel="stylesheet" href="/app/assets/${styles}"><body class="zelvo">`;
const browser = await chromium.launch(launchOptions);
const figures = [];
try {
  if (inPage.length) await bundle(inPage, 'dist/bench/page', false);
  for (const name of inPage) {
    const page = await browser.newPage({ locale: 'pl-PL', timezoneId: 'Europe/Warsaw' });
    await page.route('http://bench.test/**', (route) => {
      const { pathname } = new URL(route.request().url());
      if (pathname === '/') return route.fulfill({ contentType: 'text/html', body: host });
      return route.fulfill({ path: `dist/${pathname.startsWith('/app/') ? '' : 'bench/page/'}${pathname}` });
    });
    const devtools = await page.context().newCDPSession(page);
    await page.exposeFunction('slowDown', (rate) => devtools.send('Emulation.setCPUThrottlingRate', { rate }));
    await page.exposeFunction('press', (key) => page.keyboard.press(key));
    await page.goto('http://bench.test/');
    figures.push(...(await page.evaluate(async (module) => (await import(module)).default(), `/${name}.js`)));
    await page.close();
  }
  if (inNode.length) await bundle(inNode, 'dist/bench/node', true);
  for (const name of inNode) {
    const module = await import(pathToFileURL(join(root, 'dist/bench/node', `${name}.js`)).href);
    figures.push(...(await module.default(browser)));
  }
} finally {
  await browser.close();
}

say(`Figures of ${revision()}`);
console.table(
  Object.fromEntries(
    figures.map(({ what, figure, budget, unit, size }) => [
      what,
      {
        figure: `${figure.toFixed(1)} ${unit}`,
        budget: `${budget} ${unit}`,
        kept: figure <= budget ? 'yes' : 'NO',
        'size of the work': size,
      },
    ]),
  ),
);
// The journeys' application keeps its browser for the next journey.
process.exit();
