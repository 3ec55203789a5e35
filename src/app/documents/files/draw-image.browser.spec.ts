/*
 * Draws small two-coloured pictures on real canvases and reads the results back: as bitmaps to
 * compare sizes, and as bytes and pixels to check the format and the direction of a turn.
 */
import { drawImage } from './draw-image';
import { RESIZE_BY_SOURCE } from './image-sizes';

/** Red on the left, blue on the right. */
function picture(width: number, height: number): Promise<Blob> {
  const canvas = new OffscreenCanvas(width, height);
  const context = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D;
  context.fillStyle = 'blue';
  context.fillRect(0, 0, width, height);
  context.fillStyle = 'red';
  // Covers the left half of the blue that was painted first.
  context.fillRect(0, 0, width / 2, height);
  return canvas.convertToBlob();
}

// For example, 1000 x 1800 from the chooser is taller than wide, so its height is limited: 1000 *
// 1200 / 1800 = 666.67, rounded down to 666.
it.each([
  ['chooser', 1000, 900, 800, 720],
  ['chooser', 900, 1000, 900, 1000],
  ['chooser', 1000, 1800, 666, 1200],
  ['gallery', 1000, 1800, 800, 1440],
  ['camera', 900, 1000, 800, 888],
] as const)(
  'scales a picture from the %s from %i x %i to %i x %i',
  async (source, width, height, ...size) => {
    const resize = RESIZE_BY_SOURCE[source];
    const bitmap = await createImageBitmap(
      await drawImage(await picture(width, height), { mediaType: 'image/png', resize }),
    );
    expect([bitmap.width, bitmap.height]).toEqual(size);
  },
);

// The odd height becomes a width of 31 after the turn, so a BMP row of 93 bytes needs padding to
// 96.
it.each([
  ['image/jpeg', 0xff],
  ['image/png', 0x89],
  ['image/bmp', 0x42],
])('turns a picture clockwise and encodes it as %s', async (mediaType, firstByte) => {
  const turned = await drawImage(await picture(60, 31), { mediaType, degree: 90 });
  // The first byte shows the real format, whatever type the blob claims to have.
  expect(new Uint8Array(await turned.arrayBuffer())[0]).toBe(firstByte);
  const context = new OffscreenCanvas(31, 60).getContext('2d') as OffscreenCanvasRenderingContext2D;
  context.drawImage(await createImageBitmap(turned), 0, 0);
  // A clockwise turn brings the red left side to the top. The threshold leaves room for the colour
  // changes of JPEG.
  const isRed = (y: number) => (context.getImageData(29, y, 1, 1).data[0] ?? 0) > 200;
  expect([isRed(2), isRed(57)]).toEqual([true, false]);
});
