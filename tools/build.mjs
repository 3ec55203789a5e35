import { joinScripts } from './join-scripts.mjs';
import { writeManifests } from './live-update-manifests.mjs';
import { run } from './node-modules.mjs';

export async function build(configuration) {
  run('npx', ['ng', 'build', 'app', '--configuration', configuration]);
  const folder = configuration === 'local' ? 'dist/local' : 'dist/app';
  await joinScripts(folder);
  writeManifests(folder);
}

if (process.argv[1] === new URL(import.meta.url).pathname) await build(process.argv[2] ?? 'production');
