/*
 * Copies the tools into a temporary project and runs one as a process of its own, by its real path
 * and through a symbolic link.
 */
import { execFileSync } from 'node:child_process';
import { cpSync, mkdirSync, mkdtempSync, readdirSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it } from 'vitest';

it.each(['study abroad é', 'link'])('a tool does its work in a folder named "%s"', (name) => {
  const folder = mkdtempSync(join(tmpdir(), 'tools-'));
  const project = join(folder, 'study abroad é');
  cpSync('tools', join(project, 'tools'), { recursive: true });
  mkdirSync(join(project, 'build'));
  writeFileSync(join(project, 'build/index.html'), '<head></head>');
  symlinkSync(project, join(folder, 'link'));
  // `build` is a relative path, so it is found only because the tool first changes into its own
  // project's folder.
  execFileSync('node', [join(folder, name, 'tools/live-update-manifests.mjs'), 'build']);
  expect(readdirSync(join(project, 'build'))).toContain('live-update.json');
  rmSync(folder, { recursive: true });
});
