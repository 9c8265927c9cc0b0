import { spawn } from 'node:child_process';
import { build, installPackages, say } from './setup.mjs';

// npm start [-- --port 8080 --day 2024-02-15 --data .data --edition forms --site https://www.example.pl/pit/]
installPackages();
build();
say('Starting');
const server = spawn(process.execPath, ['dist/services/main.js', ...process.argv.slice(2)], { stdio: 'inherit' });
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => server.kill(signal));
server.on('exit', (code) => process.exit(code ?? 0));
