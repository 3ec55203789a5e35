import { optional, record, text, type Static } from './record';

/** A picture or a video of an institution. An uploaded video is listed beside the external one. */
export const GalleryMediaItem = record({
  /** "Image" or "Video". */
  externalMimeType: optional(text),
  externalUrl: optional(text),
  externalThumbUrl: optional(text),
  video: optional(text),
  thubmnailVideoImage: optional(text),
  question: optional(text),
  answeredInstitution: optional(text),
  answeredInstitutionId: optional(text),
});
export type GalleryMediaItem = Static<typeof GalleryMediaItem>;
