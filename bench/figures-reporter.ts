import type { Reporter, TestCase, TestResult } from '@playwright/test/reporter';
import { basename } from 'node:path';

/** Lists all figures of a run together, below Playwright's own output. */
export default class FiguresReporter implements Reporter {
  private readonly lines: string[] = [];

  onTestEnd({ location }: TestCase, { annotations }: TestResult): void {
    const area = basename(location.file, '.bench.ts');
    for (const { type, description } of annotations)
      if (type === 'figure') this.lines.push(`${area.padEnd(16)}${description}`);
  }

  async onExit(): Promise<void> {
    console.log(`\n${this.lines.join('\n')}`);
  }
}
