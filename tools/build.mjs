import { existsSync, readdirSync, renameSync, rmSync, statSync, utimesSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { joinScripts } from './join-scripts.mjs';
import { writeManifests } from './live-update-manifests.mjs';
import { run, runQuietly } from './node-modules.mjs';
import { isStarted } from './root.mjs';
import { writeUpdateBundle } from './update-bundle.mjs';

/**
 * Builds a configuration of the app, or `yardstick`: the empty app that the benchmarks compare with. `execute` runs
 * Angular's build.
 */
export async function build(target, execute = run) {
  if (target === 'yardstick') return execute('npx', ['ng', 'build', 'yardstick']);
  execute('npx', ['ng', 'build', 'app', '--configuration', target]);
  const folder = target === 'local' ? 'dist/local-new' : 'dist/app';
  // Joining renames things, which would spoil the source maps of the `dev` build.
  if (target !== 'dev') await joinScripts(folder);
  writeManifests(folder);
  if (target !== 'local') return writeUpdateBundle(folder, 'dist/update');
  // Until here, a running `npm start` has served the build before.
  rmSync('dist/local', { recursive: true, force: true });
  renameSync(folder, 'dist/local');
}

/** What the builds with an output folder of their own are made from. */
const SOURCES = {
  local: ['src', 'tools', 'angular.json', 'package-lock.json', 'tsconfig.json', 'tsconfig.app.json'],
  yardstick: ['bench/yardstick', 'angular.json', 'package-lock.json'],
};

/** Folders count too: their time is the only trace of a deleted file. */
function lastChangeMs(path) {
  const stats = statSync(path);
  if (!stats.isDirectory()) return path.endsWith('.spec.ts') ? 0 : stats.mtimeMs;
  return Math.max(stats.mtimeMs, ...readdirSync(path).map((name) => lastChangeMs(join(path, name))));
}

const stampOf = (target) => `dist/${target}.built`;

/** The stamp carries the time at which the build began, so that a file saved meanwhile counts as newer. */
async function buildAndStamp(target, execute) {
  const began = new Date();
  rmSync(stampOf(target), { force: true });
  await build(target, execute);
  writeFileSync(stampOf(target), '');
  utimesSync(stampOf(target), began, began);
}

export async function buildIfStale(target) {
  const isBuilt = existsSync(stampOf(target)) && existsSync(`dist/${target}/index.html`);
  const builtMs = isBuilt ? statSync(stampOf(target)).mtimeMs : 0;
  if (SOURCES[target].every((path) => lastChangeMs(path) <= builtMs)) return;
  console.log('Building the app, which takes a minute or more ...');
  await buildAndStamp(target, runQuietly);
}

if (isStarted(import.meta.url)) {
  const { values, positionals } = parseArgs({
    options: { 'if-stale': { type: 'boolean' } },
    allowPositionals: true,
  });
  const [target = 'production'] = positionals;
  if (!(target in SOURCES)) await build(target);
  else await (values['if-stale'] ? buildIfStale(target) : buildAndStamp(target));
}
