import { ImageEncoder } from './image-encoder';

const picture = (width: number, height: number) =>
  `data:image/svg+xml,${encodeURIComponent(`<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"/>`)}`;

it.each([
  [900, 600, [300, 200]],
  [250, 200, [250, 200]],
])('draws %i × %i pixels within 300', async (width, height, expected) => {
  const { encode } = await new ImageEncoder().draw(picture(width, height), 300, 'image/png');
  const drawn = new Image();
  drawn.src = encode(1);
  await drawn.decode();
  expect([drawn.naturalWidth, drawn.naturalHeight]).toEqual(expected);
});
