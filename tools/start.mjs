import { createServer } from 'node:net';
import { installPackages, run } from './node-modules.mjs';

// `npm start`: from a fresh clone to the running app. A port may follow: `npm start -- 8200`.
const [port = '8100'] = process.argv.slice(2);

// Asked first: the installation and the build take minutes.
await new Promise((resolve) => {
  const probe = createServer();
  probe.once('error', ({ code }) => {
    console.error(`Port ${port} can't be used (${code}). Choose another one: npm start -- 8200`);
    process.exit(1);
  });
  probe.listen(Number(port), 'localhost', () => probe.close(resolve));
});

installPackages();
const { buildIfStale } = await import('./build.mjs');
await buildIfStale('local');
run('npx', ['tsx', 'local-backend/main.ts', '--app', 'dist/local', '--port', port]);
