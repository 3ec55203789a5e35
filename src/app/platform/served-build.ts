import { Injectable } from '@angular/core';

/** A file as the build's manifest lists it; `integrity` has the form that `fetch` checks. */
interface BuildFile {
  href: string;
  size: number;
  integrity: string;
}

async function manifest(): Promise<BuildFile[]> {
  const answer = await fetch('live-update.json', { cache: 'no-cache', priority: 'low' });
  // A server without manifests may answer with the app's page.
  const listed: unknown = answer.ok ? await answer.json().catch(() => null) : null;
  return Array.isArray(listed) ? (listed as BuildFile[]) : [];
}

/** The web build on the server from which a browser has the app, against the build that runs. */
@Injectable({ providedIn: 'root' })
export class ServedBuild {
  /** Read when the app has just started, so that it is the list of the build that runs. */
  private readonly running = manifest().catch((): BuildFile[] => []);

  /** The files that are new or have changed since the app started. */
  async changes(): Promise<BuildFile[]> {
    const running = new Map((await this.running).map(({ href, integrity }) => [href, integrity]));
    if (!running.size) return [];
    return (await manifest()).filter(({ href, integrity }) => running.get(href) !== integrity);
  }

  /** Puts the changed files into the browser's cache, from which the next start takes them. */
  async fetchChanges(progress: (percent: number) => void): Promise<void> {
    const files = await this.changes();
    const total = files.reduce((sum, { size }) => sum + size, 0);
    let fetched = 0;
    for (const { href, size, integrity } of files) {
      const answer = await fetch(href, { integrity, cache: 'reload' });
      if (!answer.ok) throw new Error(`${href} is missing from the new build`);
      await answer.arrayBuffer();
      fetched += size;
      progress(Math.floor((100 * fetched) / total));
    }
  }
}
