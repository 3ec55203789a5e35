import type { GalleryMediaItem } from '@wire/media';

/** One card for each picture and video. An entry with an uploaded video beside its external one gives two. */
export function cardsOf(items: GalleryMediaItem[]): GalleryMediaItem[] {
  return items.flatMap(({ video, thubmnailVideoImage, ...item }) => {
    const isShown = item.externalMimeType === 'Image' || item.externalMimeType === 'Video';
    const uploaded = {
      ...item,
      externalMimeType: 'Video',
      externalUrl: video,
      externalThumbUrl: thubmnailVideoImage,
    };
    return [...(isShown ? [item] : []), ...(thubmnailVideoImage ? [uploaded] : [])];
  });
}
