import { inject, Injectable } from '@angular/core';
import type { LiveUpdatePlugin } from '@capawesome/capacitor-live-update';
import { ExpectedFailure } from './expected-failure';
import { LIVE_UPDATE_URL } from './live-update-url';
import { REQUEST_TIMEOUT_MS } from './request-timeout';
import { runningBuild } from './served-build';

/** Written by tools/update-bundle.mjs. */
interface BundleManifest {
  /** The mark in the build's index.html. */
  build: string;
  /** SHA-256 of the zip, in hex. It is also the zip's name and the bundle's id. */
  checksum: string;
}

interface Bundle {
  bundleId: string;
  checksum: string;
  url: string;
}

async function fetchManifest(url: string): Promise<BundleManifest | undefined> {
  const signal = AbortSignal.timeout?.(REQUEST_TIMEOUT_MS);
  const response = await fetch(url, { cache: 'no-store', signal }).catch(() => undefined);
  if (response?.status === 404) return undefined;
  if (!response?.ok) throw new ExpectedFailure(`No update manifest: status ${response?.status ?? 0}`);
  const manifest = (await response.json().catch(() => undefined)) as BundleManifest | undefined;
  // Without a checksum the plugin would install the zip unchecked.
  if (!manifest?.build || !/^[\da-f]{64}$/.test(manifest.checksum))
    throw new ExpectedFailure('The update manifest is malformed');
  return manifest;
}

/** The zipped web build on the update host, against the build that runs on the phone. */
@Injectable({ providedIn: 'root' })
export class PublishedBundle {
  private readonly host = inject(LIVE_UPDATE_URL, { optional: true });

  /** Undefined when it is the running build, or one that failed to start on this phone. */
  async newer(plugin: LiveUpdatePlugin): Promise<Bundle | undefined> {
    if (!this.host) return undefined;
    // One folder for each version of the shell: a web build may need plugins that an older shell lacks.
    const folder = `${this.host}/${(await plugin.getVersionName()).versionName}`;
    const manifest = await fetchManifest(`${folder}/bundle.json`);
    if (!manifest || manifest.build === runningBuild()) return undefined;
    const { checksum } = manifest;
    if ((await plugin.getBlockedBundles()).bundleIds.includes(checksum)) return undefined;
    return { bundleId: checksum, checksum, url: `${folder}/${checksum}.zip` };
  }

  /** Makes it the build of the next reload. 100 percent is reported once, after the checksum has been verified. */
  async install(plugin: LiveUpdatePlugin, onProgress: (percent: number) => void): Promise<void> {
    const bundle = await this.newer(plugin);
    if (!bundle) return;
    // The plugin refuses to download a bundle twice.
    if (!(await plugin.getDownloadedBundles()).bundleIds.includes(bundle.bundleId))
      await this.download(plugin, bundle, onProgress);
    await plugin.setNextBundle({ bundleId: bundle.bundleId });
    onProgress(100);
  }

  private async download(plugin: LiveUpdatePlugin, bundle: Bundle, onProgress: (percent: number) => void) {
    const listener = await plugin.addListener('downloadBundleProgress', ({ progress }) =>
      onProgress(Math.min(99, Math.floor(100 * progress))),
    );
    try {
      await plugin.downloadBundle({ ...bundle, artifactType: 'zip' });
    } catch (error) {
      throw new ExpectedFailure(`The new build was not installed: ${String(error)}`);
    } finally {
      await listener.remove();
    }
  }
}
