import { build, installChromium, installPackages, say, tool } from './setup.mjs';

// npm test [-- further arguments of the test runner]
installPackages();
installChromium();
say('Checking format, lint and import circles');
tool('biome', 'ci', '--diagnostic-level=error', '.');
say('Checking types');
tool('tsc');
build();
say('Running all tests');
tool('vitest', 'run', ...process.argv.slice(2));
