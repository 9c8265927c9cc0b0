import { defineConfig, type Plugin } from 'vite';

/** Names of functions are nobody's data, and there are many. */
const CLASSES_ONLY = { class: true, function: false };

/** Scripts that others ask for by name: the loader, and pages of the product's sites. All others carry their digest. */
const ADDRESSES: Record<string, string> = {
  zelvo: 'zelvo.js',
  crossDomainStorageClient: 'lib/crossDomainStorageClient.js',
};

/** The application comes while the host page still reads the visitor's consent: its script asks for it only then. */
const preloadApplication: Plugin = {
  name: 'preload-application',
  transformIndexHtml(_html, { bundle = {} }) {
    const { fileName } = Object.values(bundle).find(({ name }) => name === 'app') ?? {};
    return fileName ? [{ tag: 'link', attrs: { rel: 'modulepreload', href: `./${fileName}` } }] : [];
  },
};

/** The host page and the application. Class names are data at run time, so bundling must keep them. */
export default defineConfig({
  root: 'host',
  base: './',
  publicDir: '../public',
  resolve: { tsconfigPaths: true },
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
        zelvo: 'src/app/entry.ts',
        app: 'src/app/main.ts',
        crossDomainStorageClient: 'host/crossDomainStorageClient.ts',
      },
      output: {
        keepNames: true,
        minify: { mangle: { keepNames: CLASSES_ONLY }, compress: { keepNames: CLASSES_ONLY } },
        entryFileNames: ({ name }) => ADDRESSES[name] ?? 'assets/[name]-[hash].js',
      },
    },
  },
});
