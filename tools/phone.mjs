import { parseArgs } from 'node:util';
import { installPackages, run } from './node-modules.mjs';
import { isStarted } from './root.mjs';

const ENVIRONMENTS = ['production', 'uat', 'stg', 'dev'];
/** Capacitor's command line refuses older versions. */
const CAPACITOR_NODE_MAJOR = 22;

/** Copies `dist/app`, the settings and the list of plugins into `android/` and `ios/`. */
export function syncProjects({ installsPods }) {
  // `true` is the command that does nothing: the tests must also pass on a Mac without CocoaPods.
  const env = installsPods ? {} : { CAPACITOR_COCOAPODS_PATH: 'true' };
  // Node is no dependency of the project, because npm would then run every script with that one.
  if (parseInt(process.versions.node) >= CAPACITOR_NODE_MAJOR) run('npx', ['cap', 'sync'], env);
  else run('npx', ['--yes', '--package', `node@${CAPACITOR_NODE_MAJOR}`, '--call', 'cap sync'], env);
}

// `npm run phone -- stg` builds and syncs. `--for-tests` syncs the build that is there.
if (isStarted(import.meta.url)) {
  const { values, positionals } = parseArgs({
    options: { 'for-tests': { type: 'boolean' } },
    allowPositionals: true,
  });
  const [environment = 'production'] = positionals;
  if (!ENVIRONMENTS.includes(environment)) {
    console.error(`Unknown environment "${environment}". Choose one of: ${ENVIRONMENTS.join(', ')}.`);
    process.exit(1);
  }
  installPackages();
  if (!values['for-tests']) run('node', ['tools/build.mjs', environment]);
  syncProjects({ installsPods: !values['for-tests'] });
}
