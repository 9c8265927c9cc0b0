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
      input: { index: 'host/index.html', zelvo: 'src/app/entry.ts' },
      output: {
        keepNames: true,
        // The loader adds the application by this address; everything else carries its digest.
        entryFileNames: (chunk) => (chunk.name === 'zelvo' ? 'zelvo.js' : 'assets/[name]-[hash].js'),
      },
    },
  },
});
