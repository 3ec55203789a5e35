/*
 * Turns the key attributes of a widget's request into the catalogue or library object they name.
 * The exported lookups share `byId`, which throws a `Refusal` when nothing matches, so callers can
 * use the result without a check. Where a course id is given it decides the institution too, and
 * an unknown one is refused even if the request also holds a valid institution id.
 */
import type { MicroComponentRequest } from '../../src/wire/component-data';
import { type Course, courses, type Institution, institutions } from '../courses/catalogue';
import { Refusal } from '../operation';
import { type Article, articles, type SubjectGuide, subjectGuides } from './library';

/** What the page behind a widget's request is about. An unknown id answers 404. */

function byId<T extends { id: string }>(list: T[], wanted: string, kind: string): T {
  // Returns the listed object itself, which lets callers find its place with `indexOf`.
  const found = list.find(({ id }) => id === wanted);
  if (!found) throw new Refusal(404, `There is no ${kind} "${wanted}"`);
  return found;
}

export const courseAt = ({ key_attributes }: MicroComponentRequest): Course =>
  byId(courses, key_attributes.course_id ?? '', 'course');

/** On a course page, the institution that teaches it. */
export const institutionAt = (request: MicroComponentRequest): Institution =>
  request.key_attributes.course_id
    ? courseAt(request).institution
    : byId(institutions, request.key_attributes.institution_id, 'institution');

/**
 * Articles and subject guides both arrive as `article_id`. Their ids differ ("G1" against "SGS1"),
 * so the wrong lookup ends in a refusal.
 */
export const articleAt = ({ key_attributes }: MicroComponentRequest): Article =>
  byId(articles, key_attributes.article_id, 'article');

export const guideAt = ({ key_attributes }: MicroComponentRequest): SubjectGuide =>
  byId(subjectGuides, key_attributes.article_id, 'subject guide');
