import { Injectable } from '@angular/core';
import { ExpectedFailure } from './expected-failure';

/** A file as the build's manifest lists it; `integrity` has the form that `fetch` checks. */
interface BuildFile {
  href: string;
  size: number;
  integrity: string;
}

async function servedFiles(): Promise<BuildFile[]> {
  const answer = await fetch('live-update.json', { cache: 'no-cache', priority: 'low' }).catch(() => null);
  if (!answer?.ok) throw new ExpectedFailure(`No list of the build’s files: status ${answer?.status ?? 0}`);
  return (await answer.json()) as BuildFile[];
}

/** The build id in the page that started this run. */
export const runningBuild = (): string | undefined =>
  document.querySelector<HTMLMetaElement>('meta[name="build"]')?.content;

/**
 * The id of the build that a manifest describes: the digest of its file list, without the page that carries the id.
 */
async function markOf(files: BuildFile[]): Promise<string> {
  const others = JSON.stringify(files.filter(({ href }) => href !== 'index.html'));
  const digest = await crypto.subtle.digest('SHA-256', new TextEncoder().encode(others));
  return btoa(String.fromCharCode(...new Uint8Array(digest)));
}

/** Compares the running web build with the one on the server, in a browser. */
@Injectable({ providedIn: 'root' })
export class ServedBuild {
  /** The running build's files, if the manifest was fetched while the server still had that build. */
  private running: BuildFile[] = [];

  /** What a newer build on the server has changed. */
  async changes(): Promise<BuildFile[]> {
    const build = runningBuild();
    if (!build) return [];
    const served = await servedFiles();
    if ((await markOf(served)) === build) {
      this.running = served;
      return [];
    }
    const known = new Map(this.running.map(({ href, integrity }) => [href, integrity]));
    return served.filter(({ href, integrity }) => known.get(href) !== integrity);
  }

  /** Puts the changed files into the browser's cache, from which the next start takes them. */
  async fetchChanges(progress: (percent: number) => void): Promise<void> {
    const files = await this.changes();
    const total = files.reduce((sum, { size }) => sum + size, 0);
    let fetched = 0;
    const fetchOne = async ({ href, size, integrity }: BuildFile) => {
      const answer = await fetch(href, { integrity, cache: 'reload' }).catch(() => null);
      if (!answer?.ok)
        throw new ExpectedFailure(`${href} of the new build is missing, altered or out of reach`);
      await answer.arrayBuffer();
      fetched += size;
      progress(Math.floor((100 * fetched) / total));
    };
    await Promise.all(files.map(fetchOne));
  }
}
