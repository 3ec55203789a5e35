/*
 * Composes the addresses and lists behind galleries, answer videos and guide pictures. Institution
 * pictures and video thumbnails go through `sceneUrl`, whose query names the country, a caption
 * and, where given, a position. Videos share one file and differ in their thumbnail. Guide
 * pictures come from a fixed set of the app's scenes instead.
 */
import type { GalleryMediaItem } from '../../src/wire/media';
import type { Institution } from '../courses/catalogue';
import { pictureOf, type SubjectGuide, subjectGuides } from './library';

const VIEWS = ['main square', 'library', 'halls', 'sports centre', 'old town', 'graduation'];
const QUESTIONS = [
  'What is it like to live on campus?',
  'How do you help graduates find work?',
  'Can I work while I study?',
  'What happens in welcome week?',
];
const GUIDE_PICTURES = ['event-online', 'tests', 'scholarships', 'applying', 'event-talk', 'event-open-day'];

/** A `position` in a list picks the time of day, so that neighbours differ. */
export function sceneUrl(origin: string, country: string, name: string, position?: number): string {
  const query = new URLSearchParams({ country, name });
  // Tests for undefined because 0 is a real position and has to reach the query.
  if (position !== undefined) query.set('position', String(position));
  return `${origin}/samples/scene?${query.toString()}`;
}

/**
 * The lookup is by object, so pass a guide taken from `subjectGuides`. The six pictures repeat:
 * the seventh guide gets the first one again.
 */
export const guidePicture = (guide: SubjectGuide, origin: string): string =>
  pictureOf({ picture: GUIDE_PICTURES[subjectGuides.indexOf(guide) % GUIDE_PICTURES.length] }, origin);

const video = (
  { country, name }: Institution,
  about: string,
  origin: string,
  position: number,
): GalleryMediaItem => ({
  externalMimeType: 'Video',
  externalUrl: `${origin}/samples/about-events.webm`,
  externalThumbUrl: sceneUrl(origin, country, `${name} ${about}`, position),
});

export function galleryOf(institution: Institution, origin: string): GalleryMediaItem[] {
  // Position 1 is left free for the tour video, which goes second. The indexes 0, 1, 2 become 0,
  // 2, 3, so positions match the final order of the gallery.
  const pictures = VIEWS.map((view, index) => ({
    externalMimeType: 'Image',
    externalUrl: sceneUrl(origin, institution.country, `${institution.name} ${view}`, index && index + 1),
  }));
  return [...pictures.slice(0, 1), video(institution, 'tour', origin, 1), ...pictures.slice(1)];
}

export const answerVideosOf = (institution: Institution, origin: string): GalleryMediaItem[] =>
  QUESTIONS.map((question, index) => ({
    ...video(institution, question, origin, index),
    question,
    answeredInstitution: institution.name,
    answeredInstitutionId: institution.id,
  }));
