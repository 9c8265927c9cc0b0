import { defineConfig, type HtmlTagDescriptor, type Plugin } from 'vite';
import { catalogueVersion } from './src/settings/catalogueVersion.ts';
import { deployment } from './src/settings/deployment.ts';
import { CURRENT_YEAR } from './src/settings/taxYears.ts';

/** Names of functions are nobody's data, and there are many. */
const CLASSES_ONLY = { class: true, function: false };

/** Scripts that others ask for by name: the loader, and pages of the product's sites. All others carry their digest. */
const ADDRESSES: Record<string, string> = {
  zelvo: 'zelvo.js',
  crossDomainStorageClient: 'lib/crossDomainStorageClient.js',
};

const { forms, zelvo } = deployment.secure;
/** What every start asks first, under the addresses at which it does. */
const FIRST_FILES = [
  `${zelvo}/files/brisko/wersja.xml`,
  `${forms}/files/brisko/def_forms_online.json`,
  `./data/def_o.json?v=${catalogueVersion}`,
];

/** The application and its first files come while the host page still reads the visitor's consent. */
const preloadApplication: Plugin = {
  name: 'preload-application',
  transformIndexHtml(_html, { bundle = {} }) {
    const { fileName } = Object.values(bundle).find(({ name }) => name === 'app') ?? {};
    if (!fileName) return [];
    return [
      { tag: 'link', attrs: { rel: 'modulepreload', href: `./${fileName}` } },
      // Behind the logo, which is to be seen at once.
      ...FIRST_FILES.map(
        (href): HtmlTagDescriptor => ({
          tag: 'link',
          attrs: { rel: 'preload', as: 'fetch', crossorigin: true, fetchpriority: 'low', href },
          injectTo: 'body',
        }),
      ),
    ];
  },
};

/** The host page and the application. Class names are data at run time, so bundling must keep them. */
export default defineConfig({
  root: 'host',
  base: './',
  publicDir: '../public',
  resolve: { tsconfigPaths: true },
  // The host page takes no module of the application.
  define: { 'import.meta.env.TAX_YEAR': JSON.stringify(CURRENT_YEAR) },
  plugins: [preloadApplication],
  build: {
    outDir: '../dist/app',
    emptyOutDir: true,
    target: 'es2022',
    chunkSizeWarningLimit: 2000,
    rolldownOptions: {
      // Pages that load later share the application's modules. These must not stand in the script that the loader adds, whose
      // address changes with the version: they would be fetched and run a second time.
      input: {
        index: 'host/index.html',
        forms: 'host/forms.html',
        zelvo: 'src/app/entry.ts',
        app: 'src/app/main.ts',
        crossDomainStorageClient: 'host/crossDomainStorageClient.ts',
      },
      output: {
        keepNames: true,
        minify: { mangle: { keepNames: CLASSES_ONLY }, compress: { keepNames: CLASSES_ONLY } },
        // The first page's script lists them all, and would be 1.5 kB longer with their names.
        chunkFileNames: 'assets/[hash].js',
        entryFileNames: ({ name }) => ADDRESSES[name] ?? 'assets/[name]-[hash].js',
      },
    },
  },
});
