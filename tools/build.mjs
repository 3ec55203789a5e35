import { writeManifests } from './live-update-manifests.mjs';
import { run } from './node-modules.mjs';

/** Builds the app. Angular's own bundles come in dozens of small files, each a round trip; this joins them. */
export function build(configuration) {
  run('npx', ['ng', 'build', 'app', '--configuration', configuration], { NG_BUILD_OPTIMIZE_CHUNKS: '1' });
  writeManifests(configuration === 'local' ? 'dist/local' : 'dist/app');
}

if (process.argv[1] === new URL(import.meta.url).pathname) build(process.argv[2] ?? 'production');
