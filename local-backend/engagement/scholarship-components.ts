/*
 * Answers the scholarship list, the sections of the details page and the similar scholarships. The
 * sections go through detail, which finds the scholarship once for each request and gives it to a
 * small content function. The list and the similar ones both end in pageFrom, which pages an
 * already sorted array and turns the entries into wire records. The shared scholarships are never
 * sorted in place, so one student's order does not reach another.
 */
import type { Static, TSchema } from '@sinclair/typebox';
import { MicroComponentRequest } from '../../src/wire/component-data';
import { list } from '../../src/wire/record';
import {
  ScholarshipApplication,
  ScholarshipFact,
  ScholarshipMoreInfo,
  ScholarshipPage,
  ScholarshipTitle,
} from '../../src/wire/scholarships';
import { subjects } from '../courses/catalogue';
import { COUNTRIES } from '../courses/countries';
import { component, pageOf, Refusal } from '../operation';
import { recordOf, type Scholarship, scholarships } from './scholarships';

const MODULE = 'app-module';
/**
 * The limit applies before paging, so it is the total over all pages.
 */
const SIMILAR_COUNT = 8;

/** A component of the details page. */
const detail = <Result extends TSchema>(
  name: string,
  result: Result,
  content: (scholarship: Scholarship, request: MicroComponentRequest) => Static<Result>,
) =>
  component(MODULE, name, MicroComponentRequest, result, ({ body }) => {
    // Each section is requested by itself and repeats this lookup. An unknown id is refused here,
    // so the content functions can count on a scholarship.
    const scholarship = scholarships.find(({ id }) => id === body.key_attributes.scholarship_id);
    if (!scholarship) throw new Refusal(404, 'No such scholarship');
    return content(scholarship, body);
  });

function pageFrom(found: Scholarship[], request: MicroComponentRequest): ScholarshipPage {
  const { entries, pages } = pageOf(found, request.key_attributes);
  return { records: entries.map(recordOf), total_no_of_page: pages };
}

function similarTo(one: Scholarship): Scholarship[] {
  // The weights rank the institution above subject and level together: the same institution alone
  // scores 4, the same subject and level 2 + 1 = 3. Two scholarships that are open to every
  // subject count as having the same one.
  const likeness = (other: Scholarship) =>
    4 * Number(other.institution === one.institution) +
    2 * Number(other.subject === one.subject) +
    Number(other.level === one.level);
  // Excludes the scholarship itself by identity, which works because detail takes it from the same
  // array. The sort is stable, so equal scores keep the catalogue order. Those with a score of 0
  // still fill up the list.
  return scholarships
    .filter((other) => other !== one)
    .toSorted((a, b) => likeness(b) - likeness(a))
    .slice(0, SIMILAR_COUNT);
}

function subjectAreasOf({ subject }: Scholarship): string {
  // With a subject, the answer names it and its direct children. Without one, or with a name that
  // the catalogue lacks, area is undefined and the top-level subjects are listed instead.
  const area = subjects.find(({ name }) => name === subject);
  return subjects
    .filter((one) => (area ? one === area || one.parentId === area.id : !one.parentId))
    .map(({ name }) => name)
    .join(', ');
}

export const scholarshipComponents = [
  component(MODULE, 'scholarship', MicroComponentRequest, ScholarshipPage, ({ body }) => {
    // Holds country names, not codes, hence the comparison with the name below. Without a
    // preference every scholarship counts as far and the order stays as it is.
    const wanted = body.user_preference?.['study_destination'] ?? [];
    const isFar = ({ institution }: Scholarship) => !wanted.includes(COUNTRIES[institution.country].name);
    // False sorts before true as 0 before 1, so wanted countries come first. The others follow
    // rather than disappear, and the page count does not depend on the preference.
    return pageFrom(
      scholarships.toSorted((a, b) => Number(isFar(a)) - Number(isFar(b))),
      body,
    );
  }),
  detail('scholarship-title', ScholarshipTitle, ({ id, name, institution, level, amount, basis }) => ({
    scholarship_id: id,
    scholarship_name: name,
    institution_id: institution.id,
    institution_name: institution.name,
    location: COUNTRIES[institution.country].name,
    level_of_study: level,
    funding_type: amount,
    award_type: basis,
  })),
  detail('about-scholarship', list(ScholarshipFact), ({ institution, level, amount, subject }) => [
    {
      title: 'Overview',
      value: `${institution.name} gives this award to international students who start ${level.toLowerCase()} studies in ${subject ?? 'any subject'}.`,
    },
    { title: 'Value of the award', value: amount ?? 'Decided for each student' },
    { title: 'Number of awards', value: level === 'Postgraduate' ? '10 a year' : '25 a year' },
  ]),
  detail('scholarship-eligibility', list(ScholarshipFact), (scholarship) => [
    { title: 'Study level', value: scholarship.level },
    { title: 'Subject areas', value: subjectAreasOf(scholarship) },
    {
      title: 'Requirements',
      value: `You hold an <b>offer for a full-time course</b> and ${scholarship.basis === 'Need-based' ? 'can show your household income' : 'were in the top fifth of your class'}.`,
    },
  ]),
  detail('scholarship-application', ScholarshipApplication, ({ name }) =>
    name.includes('International')
      ? { message: 'There is no separate application: you are considered when you apply for your course.' }
      : [
          { title: 'Deadline', value: `31 March ${new Date().getFullYear() + 1}` },
          { title: 'How to apply', value: 'Send your offer letter, a reference and an essay of 500 words.' },
        ],
  ),
  detail('more-info', ScholarshipMoreInfo, ({ id, basis }) => ({
    website_url: basis === 'Need-based' ? '' : `https://scholarships.example.com/${id}`,
  })),
  detail('similar-scholarship', ScholarshipPage, (scholarship, request) =>
    pageFrom(similarTo(scholarship), request),
  ),
];
