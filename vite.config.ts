import { defineConfig } from 'vite';

/** The host page and the application. Class names are data at run time, so bundling must keep them. */
export default defineConfig({
  root: 'host',
  base: './',
  publicDir: '../public',
  resolve: { tsconfigPaths: true },
  build: {
    outDir: '../dist/app',
    emptyOutDir: true,
    target: 'es2022',
    chunkSizeWarningLimit: 2000,
    rolldownOptions: {
      // Pages that load later share the application's modules. These must not stand in the script that the loader adds, whose
      // address changes with the version: they would be fetched and run a second time.
      input: { index: 'host/index.html', zelvo: 'src/app/entry.ts', app: 'src/app/main.ts' },
      output: {
        keepNames: true,
        // The loader adds the application by this address; everything else carries its digest.
        entryFileNames: (chunk) => (chunk.name === 'zelvo' ? 'zelvo.js' : 'assets/[name]-[hash].js'),
      },
    },
  },
});
