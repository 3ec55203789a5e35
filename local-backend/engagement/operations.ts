import { MicroComponentRequest } from '../../src/wire/component-data';
import { MyEvents } from '../../src/wire/events';
import { ScholarshipPage, type ScholarshipRecord } from '../../src/wire/scholarships';
import { scholarships } from '../content/library';
import { COUNTRIES } from '../courses/catalogue';
import { component, pageOf } from '../operation';
import { eventsFrom } from './events';

type Scholarship = (typeof scholarships)[number];

export const recordOf = ({
  id,
  name,
  institution,
  amount,
  level,
  subject,
}: Scholarship): ScholarshipRecord => ({
  scholarship_id: id,
  scholarship_name: name,
  institution_name: institution.name,
  funding_type: amount,
  country_of_residence: 'Any country',
  level_of_study: level,
  subject_area: subject,
});

export const engagementComponents = [
  // A student who has not contacted the company yet has no event registrations.
  component('app-module-events', 'my-events', MicroComponentRequest, MyEvents, ({ student, origin }) => ({
    events: student.flags.hasOrlixAppLead === 'N' ? [] : eventsFrom(origin),
  })),
  component('app-module', 'scholarship', MicroComponentRequest, ScholarshipPage, ({ body }) => {
    const wanted = body.user_preference?.['study_destination'] ?? [];
    const isFar = ({ institution }: Scholarship) => !wanted.includes(COUNTRIES[institution.country].name);
    const found = scholarships.toSorted((a, b) => Number(isFar(a)) - Number(isFar(b)));
    const { entries, pages } = pageOf(found, body.key_attributes);
    return { records: entries.map(recordOf), total_no_of_page: pages };
  }),
];
