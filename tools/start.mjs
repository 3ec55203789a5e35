import { installPackages, run } from './node-modules.mjs';

// `npm start`: from a fresh clone to the running app. A port may follow: `npm start -- 8200`.
process.chdir(new URL('..', import.meta.url).pathname);
const [port = '8100'] = process.argv.slice(2);

installPackages();
const { buildIfStale } = await import('./build.mjs');
await buildIfStale('local');
console.log(
  `\nOpen http://localhost:${port} and sign in as amara@example.com with the password Horizon-26.\n`,
);
run('npx', ['tsx', 'local-backend/main.ts', '--app', 'dist/local', '--port', port]);
