/*
 * Gives `removeCached` one picked URI at a time and checks whether it is deleted, with each
 * system's folders taken from a table. A directory that the table lacks makes `getUri` reject, so
 * the unknown system stands for a phone whose cache folders cannot be found.
 */
import { TestBed } from '@angular/core/testing';
import { DeviceInformation } from './device-information';
import { NativePlugins } from './native-plugins';
import { PickedCopies } from './picked-copies';

const IOS_APP = '/var/mobile/Containers/Data/Application/A1';
/**
 * Android's folders lack the final slash and those of iOS have it. On iOS EXTERNAL_CACHE is
 * Documents, so looking there would delete the student's own marks.pdf.
 */
const FOLDERS: Record<string, Record<string, string>> = {
  android: {
    CACHE: 'file:///data/user/0/app/cache',
    EXTERNAL_CACHE: 'file:///storage/emulated/0/Android/data/app/cache',
  },
  ios: {
    CACHE: `file://${IOS_APP}/Library/Caches/`,
    TEMPORARY: `file:///private${IOS_APP}/tmp/`,
    EXTERNAL_CACHE: `file://${IOS_APP}/Documents/`,
  },
  unknown: {},
};

// The folder is compared as /data/user/0/app/cache/, with a slash, so cache-notes is kept.
it.each([
  ['android', '/data/user/0/app/cache/1042.jpg', true],
  ['android', 'file:///storage/emulated/0/Android/data/app/cache/1042.jpg', true],
  ['android', '/storage/emulated/0/DCIM/Camera/1042.jpg', false],
  ['android', '/data/user/0/app/cache-notes/1042.jpg', false],
  ['android', 'content://com.android.providers.downloads.documents/document/7', false],
  ['ios', `file:///private${IOS_APP}/Library/Caches/B2/marks.pdf`, true],
  ['ios', `file://${IOS_APP}/tmp/1042.jpg`, true],
  ['ios', `file://${IOS_APP}/Documents/marks.pdf`, false],
  ['unknown', '/data/user/0/app/cache/1042.jpg', false],
])('on %s, %s is removed: %s', async (system, uri, isRemoved) => {
  const deleteFile = vi.fn(async () => undefined);
  const getUri = async ({ directory }: { directory: string }) => {
    const folder = FOLDERS[system]?.[directory];
    if (!folder) throw new Error('No such directory');
    return { uri: folder };
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: NativePlugins, useValue: { get: () => ({ deleteFile, getUri }) } },
      { provide: DeviceInformation, useValue: { isAndroid: system === 'android' } },
    ],
  });
  await TestBed.inject(PickedCopies).removeCached([uri]);
  // The plugin gets the URI as it was picked, not the shortened path used for comparing.
  expect(deleteFile.mock.calls).toEqual(isRemoved ? [[{ path: uri }]] : []);
});
