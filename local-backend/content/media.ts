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

export const sceneUrl = (origin: string, country: string, name: string): string =>
  `${origin}/samples/scene?${new URLSearchParams({ country, name }).toString()}`;

export const guidePicture = (guide: SubjectGuide, origin: string): string =>
  pictureOf({ picture: GUIDE_PICTURES[subjectGuides.indexOf(guide) % GUIDE_PICTURES.length] }, origin);

const video = ({ country, name }: Institution, about: string, origin: string): GalleryMediaItem => ({
  externalMimeType: 'Video',
  externalUrl: `${origin}/samples/about-events.webm`,
  externalThumbUrl: sceneUrl(origin, country, `${name} ${about}`),
});

export function galleryOf(institution: Institution, origin: string): GalleryMediaItem[] {
  const pictures = VIEWS.map((view) => ({
    externalMimeType: 'Image',
    externalUrl: sceneUrl(origin, institution.country, `${institution.name} ${view}`),
  }));
  return [...pictures.slice(0, 1), video(institution, 'tour', origin), ...pictures.slice(1)];
}

export const answerVideosOf = (institution: Institution, origin: string): GalleryMediaItem[] =>
  QUESTIONS.map((question) => ({
    ...video(institution, question, origin),
    question,
    answeredInstitution: institution.name,
    answeredInstitutionId: institution.id,
  }));
