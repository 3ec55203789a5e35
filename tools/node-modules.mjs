import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import './root.mjs';

const STAMP = 'node_modules/.installed-lock';
const [major = 0, minor = 0] = process.versions.node.split('.').map(Number);

/** Runs a command in the project's folder, its output on this terminal; ends this process when it fails. */
export function run(command, args, env = {}) {
  const { status, error } = spawnSync(command, args, { stdio: 'inherit', env: { ...process.env, ...env } });
  if (error) console.error(error.message);
  if (status !== 0) process.exit(status || 1);
}

/** Like `run`, but shows the output only when the command fails. */
export function runQuietly(command, args) {
  const { status, error, stdout, stderr } = spawnSync(command, args, { encoding: 'utf8' });
  if (status === 0) return;
  console.error(error?.message ?? stdout + stderr);
  process.exit(status || 1);
}

/** Installs the project's packages, but only when they are not the ones that the lock file names. */
export function installPackages() {
  // The same range as `engines` in package.json.
  if (!(major >= 24 || (major === 22 && minor >= 12) || (major === 20 && minor >= 19))) {
    console.error(`This project needs Node 20.19+, 22.12+ or 24+; this is ${process.versions.node}.`);
    process.exit(1);
  }
  const lock = readFileSync('package-lock.json', 'utf8');
  if (existsSync(STAMP) && readFileSync(STAMP, 'utf8') === lock) return;
  console.log('Installing the packages that the app needs, which takes a minute or more ...');
  run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error']);
  writeFileSync(STAMP, lock);
}
