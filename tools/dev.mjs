import { spawn } from 'node:child_process';
import { installPackages } from './node-modules.mjs';
import { checkPort } from './ports.mjs';

// `npm run dev`: Angular's dev server, and the local backend on the next port. A port may follow: `npm run dev -- 8200`.
const [port = '8100'] = process.argv.slice(2);
const backendPort = String(Number(port) + 1);

for (const one of [port, backendPort]) await checkPort(one, 'npm run dev');
installPackages();

// Started without npx, which would not pass a signal on.
const start = (script, ...args) =>
  spawn(process.execPath, [`node_modules/${script}`, ...args], {
    stdio: ['ignore', 'inherit', 'inherit'],
    env: { ...process.env, BACKEND_PORT: backendPort },
  });
const servers = [
  start('tsx/dist/cli.mjs', 'watch', '--clear-screen=false', 'local-backend/main.ts', '--port', backendPort),
  start('@angular/cli/bin/ng.js', 'serve', 'app', '--port', port),
];

const stopAll = () => servers.forEach((server) => server.kill());
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, stopAll);
for (const server of servers) {
  server.on('exit', (status) => {
    process.exitCode ??= status ?? 0;
    stopAll();
  });
}
