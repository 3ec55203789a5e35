import { spawn } from 'node:child_process';
import { mkdirSync, readFileSync, rmSync } from 'node:fs';
import { installPackages } from './node-modules.mjs';

// `npm test`: everything that checks the project. Each check counts as one, and so does each test.
process.chdir(new URL('..', import.meta.url).pathname);
installPackages();

const { findChromium } = await import('./chromium.mjs');
const { checkStartSize } = await import('./start-size.mjs');
const REPORTS = 'test-results/reports';
const count = { passed: 0, failed: 0 };

rmSync(REPORTS, { recursive: true, force: true });
mkdirSync(REPORTS, { recursive: true });

function run(command, args, env = {}) {
  return new Promise((resolve) => {
    const child = spawn(
      command === 'node' ? command : 'npx',
      command === 'node' ? args : [command, ...args],
      { env: { ...process.env, ...env } },
    );
    let output = '';
    child.stdout.on('data', (text) => (output += text));
    child.stderr.on('data', (text) => (output += text));
    child.on('close', (status) => resolve({ passed: status === 0, output }));
  });
}

function note(name, passed, output = '') {
  count[passed ? 'passed' : 'failed']++;
  console.log(`${passed ? '✓' : '✗'} ${name}`);
  if (!passed && output) console.log(output);
}

async function check(name, command, args) {
  const { passed, output } = await run(command, args);
  note(name, passed, output);
  return passed;
}

/** A test runner whose JSON report says how many tests passed. A runner that fails without a failed test counts as one. */
async function tests(name, command, args, report, read, env) {
  const { passed, output } = await run(command, args, env);
  let result = { passed: 0, failed: 0 };
  try {
    result = read(JSON.parse(readFileSync(`${REPORTS}/${report}`, 'utf8')));
  } catch {
    // No report: the runner did not get as far as its first test.
  }
  if ((!passed && result.failed === 0) || (passed && result.passed === 0)) result.failed++;
  count.passed += result.passed;
  count.failed += result.failed;
  console.log(`${result.failed ? '✗' : '✓'} ${name}: ${result.passed} passed, ${result.failed} failed`);
  // What the build says before the first test would hide the failure.
  if (result.failed) console.log(output.slice(Math.max(0, output.search(/^.* RUN /m))));
}

const vitest = ({ numPassedTests, numFailedTests }) => ({ passed: numPassedTests, failed: numFailedTests });
const playwright = ({ stats }) => ({ passed: stats.expected + stats.flaky, failed: stats.unexpected });
// The JSON alone keeps silent about an error that belongs to no test.
const reportTo = (file) => [
  ...['--reporters', 'default', '--reporters', 'json'],
  ...['--output-file', `${REPORTS}/${file}`],
];

const [, , , local] = await Promise.all([
  check('format', 'prettier', ['--check', '.']),
  check('lint', 'eslint', ['.']),
  check('types', 'tsc', ['-p', 'tsconfig.node.json']).then(() =>
    check('types of the tests', 'tsc', ['-p', 'tsconfig.spec.json', '--noEmit']),
  ),
  check('build for the tests', 'node', ['tools/build.mjs', 'local']).then(
    async (built) => (await check('yardstick for the speed test', 'ng', ['build', 'yardstick'])) && built,
  ),
]);
if (await check('production build', 'node', ['tools/build.mjs']))
  note('size of the start', checkStartSize('dist/app'));
await Promise.all([
  tests('unit tests', 'ng', ['test', 'app', ...reportTo('unit.json')], 'unit.json', vitest),
  tests(
    'backend tests',
    'vitest',
    [
      'run',
      '--config',
      'local-backend/vitest.config.ts',
      '--reporter=default',
      '--reporter=json',
      `--outputFile=${REPORTS}/backend.json`,
    ],
    'backend.json',
    vitest,
  ),
]);

const chromium = await findChromium();
if (!chromium) note('browser tests', false);
else if (local) {
  const env = { CHROME_BIN: chromium };
  await tests(
    'tests of pieces in a browser',
    'ng',
    ['test', 'app', '--configuration', 'browser', ...reportTo('pieces.json')],
    'pieces.json',
    vitest,
    env,
  );
  const e2e = (name, ...which) =>
    tests(
      name,
      'playwright',
      ['test', '--config', 'e2e/playwright.config.ts', ...which],
      'e2e.json',
      playwright,
      env,
    );
  await e2e('browser tests', '--grep-invert', '@alone');
  await e2e('speed in a browser', '--grep', '@alone', '--workers', '1');
}

console.log(`\n${count.passed} passed, ${count.failed} failed`);
process.exitCode = count.failed ? 1 : 0;
