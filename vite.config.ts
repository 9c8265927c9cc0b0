import { readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress } from 'node:zlib';
import { defineConfig, minify, type Plugin, transformWithOxc } from 'vite';
import application from './package.json' with { type: 'json' };
import { nameParts } from './scripts/parts.ts';
import { catalogueVersion } from './src/settings/catalogueVersion.ts';
import { CURRENT_YEAR } from './src/settings/taxYears.ts';

const compress = promisify(brotliCompress);

/** Browsers of early 2023: what they lack of the language is written so that they understand it. */
const BROWSERS = ['chrome109', 'firefox109', 'safari16'];

/** Names of functions are nobody's data, and there are many. */
const CLASSES_ONLY = { class: true, function: false };

/** Scripts that others ask for by name: the loader, and pages of the product's sites. All others carry their digest. */
const ADDRESSES: Record<string, string> = {
  zelvo: 'zelvo.js',
  crossDomainStorageClient: 'lib/crossDomainStorageClient.js',
  queryString: 'lib/queryString.js',
};

/** The application and its first files come while the host page still reads the visitor's consent. */
const preloadApplication: Plugin = {
  name: 'preload-application',
  transformIndexHtml(_html, { bundle = {}, path }) {
    const needed = path.endsWith('forms.html') ? /^(app|react)$|BriskoApp\.ts$/ : /^(app|react)$/;
    const files = Object.values(bundle).flatMap((file) => (file.type === 'chunk' ? [file] : []));
    const scripts = files.filter(({ moduleIds, name }) => [name, ...moduleIds].some((part) => needed.test(part)));
    if (!scripts.length) return [];
    return [
      // The one that needs no other runs as soon as it is there.
      ...scripts.map(({ fileName, name }) =>
        name === 'react'
          ? { tag: 'script', attrs: { type: 'module', async: true, src: `./${fileName}` } }
          : { tag: 'link', attrs: { rel: 'modulepreload', href: `./${fileName}` } },
      ),
      // Under the address at which the loader asks for it.
      {
        tag: 'link',
        attrs: { rel: 'modulepreload', fetchpriority: 'low', href: `./zelvo.js?v=${application.version}` },
        injectTo: 'body',
      },
      // Behind the logo, which is to be seen at once.
      {
        tag: 'link',
        attrs: {
          rel: 'preload',
          as: 'fetch',
          crossorigin: true,
          fetchpriority: 'low',
          href: `./data/def_o.json?v=${catalogueVersion}`,
        },
        injectTo: 'body',
      },
    ];
  },
};

/** What is imported as "?copy" comes with modules of its own: the others keep only what their pages use of them. */
const copies: Plugin = {
  name: 'copies',
  async resolveId(source, importer) {
    if (!importer?.endsWith('?copy') || !source.startsWith('./')) return;
    const found = await this.resolve(source, importer.slice(0, -'?copy'.length), { skipSelf: true });
    return found && `${found.id}?copy`;
  },
};

/** For a single letter like "ł" the browser keeps two bytes of each character of a script, and takes longer to read it. */
const plainLetters: Plugin = {
  name: 'plain-letters',
  generateBundle(_options, bundle) {
    const write = (letter: string) => `\\u${letter.charCodeAt(0).toString(16).padStart(4, '0')}`;
    for (const file of Object.values(bundle)) {
      if (file.type === 'chunk') file.code = file.code.replace(/[\u0080-\uffff]/g, write);
    }
  },
};

/**
 * What the first page needs, Chrome reads whole while the rest still comes. Otherwise it reads each function when it is called
 * for the first time, while the visitor waits.
 */
const readAtOnce: Plugin = {
  name: 'read-at-once',
  generateBundle: {
    // It counts in the first line alone.
    order: 'post',
    handler(_options, bundle) {
      for (const file of Object.values(bundle)) {
        if (file.type === 'chunk' && /^(app|react)$/.test(file.name)) file.code = `//# allFunctionsCalledOnLoad\n${file.code}`;
      }
    },
  },
};

/** The worker of the preview comes built, for newer browsers, and would be copied as it is. */
const readyScripts: Plugin = {
  name: 'ready-scripts',
  async generateBundle(_options, bundle) {
    for (const file of Object.values(bundle)) {
      if (file.type !== 'asset' || !file.fileName.endsWith('.js')) continue;
      const { code } = await transformWithOxc(Buffer.from(file.source).toString(), file.fileName, { target: BROWSERS });
      file.source = (await minify(file.fileName, code)).code;
    }
  },
};

/** What the first page waits for lies beside itself as small as it gets: no server has the time to make it so while it answers. */
const compressed: Plugin = {
  name: 'compressed',
  // Before, the scripts do not name what they fetch later.
  async writeBundle({ dir = '' }, bundle) {
    const names = Object.keys(bundle).filter((name) => /^assets\/(app|react|main)-.*\.(js|css)$/.test(name));
    const paths = names.map((name) => join(dir, name));
    await Promise.all(paths.map(async (path) => writeFile(`${path}.br`, await compress(await readFile(path)))));
  },
};

/** With the licences of the libraries, in a file that every browser shows. */
const LICENSES = 'licenses.txt';

/** Vite knows those of scripts alone. */
const fontLicense: Plugin = {
  name: 'font-license',
  generateBundle: {
    order: 'post',
    async handler(_options, bundle) {
      const file = bundle[LICENSES];
      const text = await readFile('node_modules/@fontsource-variable/source-sans-3/LICENSE', 'utf8');
      if (file.type === 'asset') file.source += `\n## Source Sans 3 (OFL-1.1)\n\n${text}`;
    },
  },
};

/** Of the texts that `T` hands on, the first page has its own. */
const isLaterText = (id: string) => /\/src\/texts\/(?!(T|all|faults|productPage|start)\.ts$)/.test(id);

/** The host page and the application. Class names are data at run time, so bundling must keep them. */
export default defineConfig({
  root: 'host',
  base: './',
  publicDir: '../public',
  resolve: { tsconfigPaths: true },
  // The host page takes no module of the application.
  define: { 'import.meta.env.TAX_YEAR': JSON.stringify(CURRENT_YEAR) },
  plugins: [preloadApplication, copies, plainLetters, readAtOnce, readyScripts, compressed, fontLicense],
  build: {
    outDir: '../dist/app',
    emptyOutDir: true,
    target: BROWSERS,
    chunkSizeWarningLimit: 2000,
    license: { fileName: LICENSES },
    rolldownOptions: {
      // Compressing takes most of the time, as it should.
      checks: { bundlerTimings: false },
      // Pages that load later share the application's modules. These must not stand in the script that the loader adds, whose
      // address changes with the version: they would be fetched and run a second time.
      input: {
        index: 'host/index.html',
        forms: 'host/forms.html',
        zelvo: 'src/entry.ts',
        crossDomainStorageClient: 'host/crossDomainStorageClient.ts',
        queryString: 'host/queryString.ts',
      },
      output: {
        keepNames: true,
        codeSplitting: {
          groups: [
            // By itself the browser reads it while the rest still comes, and keeps it when that changes.
            { name: 'react', test: /node_modules\/(react|react-dom|scheduler)\//, priority: 1 },
            {
              name: nameParts(join(import.meta.dirname, 'src/main.ts'), isLaterText),
              includeDependenciesRecursively: false,
            },
          ],
        },
        minify: { mangle: { keepNames: CLASSES_ONLY }, compress: { keepNames: CLASSES_ONLY } },
        // The first page's script lists them all, and would be 1.5 kB longer with their names.
        chunkFileNames: ({ name }) => (/^(app|react)$/.test(name) ? `assets/${name}-[hash].js` : 'assets/[hash].js'),
        entryFileNames: ({ name }) => ADDRESSES[name] ?? 'assets/[name]-[hash].js',
        // Many a web server knows no type for ".mjs", and browsers run no script without one.
        assetFileNames: ({ names }) => `assets/[name]-[hash]${names[0]?.endsWith('.mjs') ? '.js' : '[extname]'}`,
      },
    },
  },
});
