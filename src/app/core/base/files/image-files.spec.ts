import { TestBed } from '@angular/core/testing';
import { NativePlugins } from '@app/platform/native-plugins';
import { blobOf } from './data-url';
import { ImageFiles } from './image-files';

const PICTURE = `data:image/png;base64,${btoa('x'.repeat(1300))}`;
const info = { mediaType: 'image/png', fileFormat: 'png', fileName: 'passport.png' };

function filesOnPhone() {
  const filesystem = {
    writeFile: vi.fn(async ({ path }: { path: string; data: string }) => ({ uri: `file:///${path}` })),
    readdir: vi.fn(async () => ({
      files: [
        { name: 'a.png', type: 'file' },
        { name: 'folder', type: 'directory' },
      ],
    })),
    deleteFile: vi.fn(),
  };
  TestBed.configureTestingModule({
    providers: [{ provide: NativePlugins, useValue: { get: () => filesystem } }],
  });
  return { filesystem, files: TestBed.inject(ImageFiles) };
}

it('decodes a picture whole', async () => {
  const blob = blobOf(PICTURE, 'image/png');
  expect([blob.size, blob.type]).toEqual([1300, 'image/png']);
});

it('never gives two pictures one name, however fast they come', async () => {
  const { files, filesystem } = filesOnPhone();
  const saved = await Promise.all(Array.from({ length: 10 }, () => files.save(info, PICTURE)));
  expect(new Set(saved.map(({ filePath }) => filePath)).size).toBe(10);
  expect(saved[0]).toMatchObject({
    originalFilename: 'passport.png',
    displayFilename: expect.stringMatching(/^\d{15,16}-1\.png$/),
  });
  expect(filesystem.writeFile.mock.calls[0]?.[0].data).toBe(PICTURE.split(',')[1]);
});

it('empties the folder except for its subfolders', async () => {
  const { files, filesystem } = filesOnPhone();
  await files.removeAll();
  expect(filesystem.deleteFile).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ path: 'Pathora/a.png' }),
  );
});
