/*
 * Serves the widgets of a subject guide page: selling points, the accordion sections and links to
 * related guides. Each handler finds the open guide from the request body and builds its texts
 * from the profile of the guide's subject area, so guides in one area share aims, modules and
 * jobs. The fee section is worked out from the course catalogue instead.
 */
import { MicroComponentRequest } from '../../src/wire/component-data';
import {
  LevelTwoSubjectPage,
  type SubjectSection,
  SubjectSections,
  SubjectSellingPoints,
} from '../../src/wire/subject-guides';
import { courses } from '../courses/catalogue';
import { COUNTRIES } from '../courses/countries';
import { component, pageOf } from '../operation';
import { bullets, table } from './html';
import { type SubjectGuide, subjectGuides } from './library';
import { guidePicture } from './media';
import { guideAt } from './page-subject';
import { profileOf } from './subject-profiles';

const RELATED = 9;

/**
 * Gives each country one row with its lowest fee, and leaves out a country that has no fee to
 * show.
 */
function feeTable({ subjectArea }: SubjectGuide): string {
  const rows = Object.entries(COUNTRIES).flatMap(([code, { name, currency }]) => {
    const there = courses.filter(({ institution }) => institution.country === code);
    const ofArea = there.filter(({ subject }) => subject === subjectArea);
    // A country without courses in this area falls back to all its courses. The choice depends on
    // courses, not fees: if the area has courses there but none states a fee, the country gets no
    // row. A fee of 0 is kept, since ?? replaces only null and undefined.
    const fees = (ofArea.length ? ofArea : there).flatMap(({ fee }) => fee ?? []);
    // Math.min of nothing is Infinity, hence the length check. The double brackets survive flatMap
    // as one row: fees of 21000 and 18500 in GBP give "GBP 18,500".
    return fees.length ? [[name, `${currency} ${Math.min(...fees).toLocaleString('en')}`]] : [];
  });
  return table(['Country', 'A year, from'], ...rows);
}

/**
 * The keys are component names: each entry is registered below as an accordion component of its
 * own. The guide's id is added there, which is why the type omits it.
 */
const SECTIONS: Record<string, (guide: SubjectGuide) => Omit<SubjectSection, 'subjectArticleId'>> = {
  about: ({ subject, subjectArea }) => ({
    title: `What is ${subject}?`,
    paragraphOverview: `<p>${subject} courses teach you to ${profileOf(subjectArea).aim}. Typical modules:</p>${bullets(...profileOf(subjectArea).modules)}`,
  }),
  careers: ({ subject, subjectArea }) => ({
    title: `Careers in ${subject}`,
    paragraphOverview: `Employers value graduates who have studied in another country: they have shown that they can adapt, and they work easily in international teams. Most ${subject} graduates find a job in their field within six months, and several destinations let you stay on to work after your degree.`,
    teaserContent: `<p>Common first jobs:</p>${bullets(...profileOf(subjectArea).jobs)}`,
  }),
  fees: (guide) => ({ title: 'Tuition fees', paragraphOverview: '', teaserContent: feeTable(guide) }),
};

export const guideComponents = [
  component(
    'app-module-unique-selling-points',
    'unique-selling-points-component',
    MicroComponentRequest,
    SubjectSellingPoints,
    ({ body, origin }) => {
      const { aim, jobs } = profileOf(guideAt(body).subjectArea);
      return {
        data: [
          { uniqueSellingPointsTitle: 'Skills that travel', teaserContent: `Learn to ${aim}.` },
          { uniqueSellingPointsTitle: 'Good prospects', teaserContent: `${jobs.join(', ')}: all in demand.` },
          {
            uniqueSellingPointsLogo: `${origin}/assets/art/globe.svg`,
            teaserContent: 'Degrees from our partner institutions are recognised around the world.',
          },
        ],
      };
    },
  ),
  ...Object.entries(SECTIONS).map(([name, section]) =>
    component('app-module-accordion', name, MicroComponentRequest, SubjectSections, ({ body }) => {
      const guide = guideAt(body);
      return { data: [{ ...section(guide), subjectArticleId: guide.id }] };
    }),
  ),
  component(
    'app-module-l2-subjects',
    'l2-subjects',
    MicroComponentRequest,
    LevelTwoSubjectPage,
    ({ body, origin }) => {
      const guide = guideAt(body);
      // 0 for a guide of the same area and 1 for another, so the ascending sort puts the same area
      // first and keeps the library's order within both groups.
      const distance = ({ subjectArea }: SubjectGuide) => Number(subjectArea !== guide.subjectArea);
      // The open guide is excluded by identity, which works only while guideAt returns the very
      // object from subjectGuides. The slice comes after the sort, so guides of other areas just
      // fill the places left over.
      const related = subjectGuides
        .filter((other) => other !== guide)
        .sort((a, b) => distance(a) - distance(b))
        .slice(0, RELATED);
      // The total counts the related guides before paging, at most RELATED, not the entries on
      // this page.
      return {
        data: pageOf(related, body.key_attributes).entries.map((other) => ({
          l2SubjectArticleId: other.id,
          l2SubjectTitle: other.subject,
          l2BannerImage: guidePicture(other, origin),
        })),
        totalNumberOfRecords: related.length,
      };
    },
  ),
];
