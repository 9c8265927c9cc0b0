/*
 * Packages come first, since the build and the test runner run from them; further arguments go on
 * to the runner.
 */
import { build, installChromium, installOtherBrowsers, installPackages, say, tool } from './setup.mjs';

// npm run test:browsers
installPackages();
installChromium();
installOtherBrowsers();
build();
say('Filing a return in Firefox and in the engine of Safari');
tool('vitest', 'run', '--config', 'vitest.browsers.config.ts', ...process.argv.slice(2));
