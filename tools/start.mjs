import { installPackages, run } from './node-modules.mjs';
import { checkPort } from './ports.mjs';

// `npm start`: from a fresh clone to the running app. A port may follow: `npm start -- 8200`.
const [port = '8100'] = process.argv.slice(2);

// Asked first: the installation and the build take minutes.
await checkPort(port, 'npm start');

installPackages();
const { buildIfStale } = await import('./build.mjs');
await buildIfStale('local');
run('npx', ['tsx', 'local-backend/main.ts', '--app', 'dist/local', '--port', port]);
