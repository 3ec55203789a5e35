/*
 * Runs the project's checks and test suites side by side and ends with one tally. `check` judges a
 * command by its exit status, while `tests` reads its numbers from a JSON report; both start their
 * command through `run` and add to the shared `count`. `onCores` is told how many cores a step
 * takes. The folder of reports is emptied before any step starts, so that a report left by an
 * earlier run can't be read as this one's.
 */
import { spawn } from 'node:child_process';
import { mkdirSync, readFileSync, rmSync } from 'node:fs';
import { CORES, onCores } from './cores.mjs';
import { installPackages } from './node-modules.mjs';

// `npm test`: everything that checks the project. Each check counts as one, and so does each test.
installPackages();

/**
 * Static imports are loaded before `installPackages()` runs, so a module that needs an installed
 * package has to be imported after it.
 */
const { findChromium } = await import('./chromium.mjs');
const { checkStartSize } = await import('./start-size.mjs');
const REPORTS = 'test-results/reports';
const count = { passed: 0, failed: 0 };
const retried = [];

rmSync(REPORTS, { recursive: true, force: true });
mkdirSync(REPORTS, { recursive: true });

/**
 * Holds the output back, because steps that run side by side would mix theirs. A command that
 * exits with a failure still resolves, so the `Promise.all` below goes on waiting for the other
 * steps.
 */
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
  // A runner that succeeds without a single passed test counts as a failure too. One that fails
  // after 12 passed and 0 failed tests gives 12 passed, 1 failed.
  if ((!passed && result.failed === 0) || (passed && result.passed === 0)) result.failed++;
  retried.push(...(result.retried ?? []));
  count.passed += result.passed;
  count.failed += result.failed;
  console.log(`${result.failed ? '✗' : '✓'} ${name}: ${result.passed} passed, ${result.failed} failed`);
  // The build output before the first test would hide the failure.
  if (result.failed) console.log(output.slice(Math.max(0, output.search(/^.* RUN /m))));
}

const vitest = ({ numPassedTests, numFailedTests }) => ({ passed: numPassedTests, failed: numFailedTests });
const specsOf = ({ specs = [], suites = [] }) => [...specs, ...suites.flatMap(specsOf)];
/**
 * A flaky test failed at first and passed on a retry: it counts as passed, but is also named at
 * the end of the run.
 */
const playwright = (report) => ({
  passed: report.stats.expected + report.stats.flaky,
  failed: report.stats.unexpected,
  retried: specsOf(report)
    .filter((spec) => spec.tests.some(({ status }) => status === 'flaky'))
    .map(({ file, line, title }) => `e2e/${file}:${line} ${title}`),
});
// The JSON report alone omits errors that belong to no test.
const reportTo = (file) => [
  ...['--reporters', 'default', '--reporters', 'json'],
  ...['--output-file', `${REPORTS}/${file}`],
];

const chromium = await findChromium();
// Without a browser the run goes on: this one failure stands for the browser suites, which are
// then skipped, and makes the exit code 1.
if (!chromium) note('browser tests', false);
const BROWSER_ENV = { CHROME_BIN: chromium };
/** The end-to-end tests take longest, so they get the largest share. */
const E2E_WORKERS = Math.ceil(CORES * 0.6);
const UNIT_WORKERS = 2;
const UNIT_ENV = { VITEST_MAX_WORKERS: String(UNIT_WORKERS) };

/**
 * Asks for cores twice, as the build needs only 2 but the tests need one for each worker: 5 on a
 * machine where `CORES` is 8.
 */
async function endToEndTests() {
  const built = await onCores(2, () => check('build for the tests', 'node', ['tools/build.mjs', 'local']));
  if (!built || !chromium) return;
  const args = ['test', '--config', 'e2e/playwright.config.ts', '--workers', String(E2E_WORKERS)];
  const e2e = () => tests('browser tests', 'playwright', args, 'e2e.json', playwright, BROWSER_ENV);
  await onCores(E2E_WORKERS, e2e, { urgent: true });
}

/**
 * Each step uses the build in `dist/app`, so a failed build ends the chain. A start that is too
 * large is counted as a failure but doesn't stop the sync.
 */
async function productionBuild() {
  if (!(await check('production build', 'node', ['tools/build.mjs']))) return;
  note('size of the start', checkStartSize('dist/app'));
  const synced = await check('sync of the native projects', 'node', ['tools/phone.mjs', '--for-tests']);
  if (!synced || !chromium) return;
  const args = ['test', '--config', 'e2e/phone/playwright.config.ts'];
  await tests('tests through the native bridge', 'playwright', args, 'phone.json', playwright, BROWSER_ENV);
}

function unitTests() {
  return tests('unit tests', 'ng', ['test', 'app', ...reportTo('unit.json')], 'unit.json', vitest, UNIT_ENV);
}

function componentTests() {
  const args = ['test', 'app', '--configuration', 'browser', ...reportTo('components.json')];
  return tests('unit tests in a browser', 'ng', args, 'components.json', vitest, {
    ...UNIT_ENV,
    ...BROWSER_ENV,
  });
}

function backendTests() {
  const reporters = ['--reporter=default', '--reporter=json', `--outputFile=${REPORTS}/backend.json`];
  const args = ['run', '--config', 'local-backend/vitest.config.ts', ...reporters];
  return tests('backend tests', 'vitest', args, 'backend.json', vitest, UNIT_ENV);
}

// The long steps come first. Those that start beside the first build leave room for the end-to-end tests.
await Promise.all([
  endToEndTests(),
  onCores(UNIT_WORKERS, unitTests),
  onCores(1, () => check('lint', 'eslint', ['.'])),
  onCores(1, () => check('format', 'prettier', ['--check', '.'])),
  onCores(1, () => check('types', 'tsc', ['-p', 'tsconfig.node.json'])),
  onCores(1, () => check('types of the tests', 'tsc', ['-p', 'tsconfig.spec.json', '--noEmit'])),
  chromium && onCores(UNIT_WORKERS, componentTests),
  onCores(2, productionBuild),
  onCores(1, backendTests),
]);

if (retried.length) console.log(`\nPassed only when retried, to be fixed:\n  ${retried.join('\n  ')}`);
console.log(`\n${count.passed} passed, ${count.failed} failed`);
// Setting the code instead of calling `process.exit()` lets Node finish writing the output first.
process.exitCode = count.failed ? 1 : 0;
