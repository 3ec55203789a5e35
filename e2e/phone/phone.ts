import type { Page } from '@playwright/test';
import { unzipSync } from 'fflate';
import { createHash } from 'node:crypto';
import { Bridge, type Options } from './bridge';
import type { NativePlugin } from './native-sources';
import { FILE_PREFIX, type Internet } from './internet';
import project from '../../package.json' with { type: 'json' };

export const pluginError = (code: string, message = 'Refused') => Object.assign(new Error(message), { code });

const CACHE = '/storage/cache';

/** An Android phone behind the bridge, with as much behaviour as the tests need: its facts, its files, live updates. */
export class Phone extends Bridge {
  private readonly bundles = new Map<unknown, Record<string, Uint8Array>>();
  private nextBundleId: unknown;

  constructor(
    page: Page,
    plugins: Map<string, NativePlugin>,
    private readonly internet: Internet,
  ) {
    super(page, plugins);
    const { files } = internet;
    Object.assign<Bridge['answers'], Bridge['answers']>(this.answers, {
      'Device.getInfo': () => ({ osVersion: '15', model: 'Test phone', manufacturer: 'Test' }),
      'Device.getId': () => ({ identifier: 'phone-1' }),
      'FirebaseMessaging.getToken': () => ({ token: 'push-token' }),
      'Share.share': () => ({ activityType: 'com.example.mail' }),
      'Filesystem.writeFile': ({ path, data }) => {
        files.set(`${CACHE}/${path}`, Buffer.from(String(data), 'base64'));
        return { uri: `file://${CACHE}/${path}` };
      },
      'Filesystem.getUri': ({ path }) => ({ uri: `file://${CACHE}/${path}` }),
      'Filesystem.deleteFile': ({ path, directory }) =>
        void files.delete(directory ? `${CACHE}/${path}` : new URL(String(path)).pathname),
      'Filesystem.readdir': ({ path }) => {
        const inFolder = [...files.keys()].filter((file) => file.startsWith(`${CACHE}/${path}/`));
        if (!inFolder.length) throw pluginError('OS-PLUG-FILE-0008');
        return { files: inFolder.map((file) => ({ name: file.split('/').pop(), type: 'file' })) };
      },
      'LiveUpdate.getVersionName': () => ({ versionName: project.version }),
      'LiveUpdate.getBlockedBundles': () => ({ bundleIds: [] }),
      'LiveUpdate.getDownloadedBundles': () => ({ bundleIds: [...this.bundles.keys()] }),
      'LiveUpdate.downloadBundle': (options) => this.downloadBundle(options),
      'LiveUpdate.setNextBundle': ({ bundleId }) => void (this.nextBundleId = bundleId),
      'LiveUpdate.reload': async () => {
        internet.bundle = this.bundles.get(this.nextBundleId);
        await page.goto('/');
      },
    });
  }

  /** Stores a file as the camera or another app would. `webPath` is the URL under which the web view serves it. */
  store(name: string, content: Buffer, folder = CACHE): { uri: string; webPath: string } {
    const path = `${folder}/${name}`;
    this.internet.files.set(path, content);
    return { uri: `file://${path}`, webPath: `https://localhost${FILE_PREFIX}${path}` };
  }

  fileAt(fileUrl: string): Buffer | undefined {
    return this.internet.files.get(new URL(fileUrl).pathname);
  }

  private async downloadBundle({ url, bundleId, checksum }: Options): Promise<void> {
    const zip = this.internet.update(new URL(String(url)).pathname);
    if (!zip) throw new Error('Bundle could not be downloaded.');
    await this.emit('LiveUpdate', 'downloadBundleProgress', { bundleId, progress: 1 });
    // Like the plugin, this checks only when it is given a checksum.
    if (checksum && checksum !== createHash('sha256').update(zip).digest('hex'))
      throw new Error('Checksum mismatch.');
    this.bundles.set(bundleId, unzipSync(zip));
  }
}
