/*
 * Serves the application from choosing an intake to sending the form. A student looks up the
 * intakes of a course, creates an application, fills in the sections and submits them; the answers
 * are kept per student and not per application. `answers.ts` stores and measures them, `forms.ts`
 * builds what is shown. The submission with the lead details is also passed on to the enquiry form
 * and marks the course as applied for.
 */
import {
  CourseAvailability,
  CourseAvailabilityQuery,
  SamApplicationCreated,
  SamApplicationCreateRequest,
  SamApplicationSubmission,
  SamFormSectionsAnswer,
  SamSectionsAnswer,
  SamSectionsRequest,
  SamSubmitResponse,
} from '../../src/wire/application';
import { list, optional, record, text } from '../../src/wire/record';
import { type Course, courseById } from '../courses/catalogue';
import { START_DATES } from '../courses/start-dates';
import { remember } from '../enquiry/personal-details';
import { courseOfIntake, intakesOf } from '../offers/intakes';
import { operation, Refusal } from '../operation';
import type { Student } from '../students';
import { completionOf, entriesOf, save } from './answers';
import { appliedOf } from '../courses/recommendation';
import { applicationFor, applicationsOf, createApplication } from './applications';
import { institutionsIn, sections } from './definitions';
import { leadForm, sectionForm } from './forms';

/** All places are taken, so it takes no more applications. */
const [FULL_INTAKE] = START_DATES;

/**
 * Whether the student can still apply depends on their own application for that intake, and is
 * reported apart from whether the intake has places left.
 */
function availabilitiesOf(student: Student, course: Course): CourseAvailability[] {
  return intakesOf(course).map(({ courseAvailabilityId }, index) => {
    // Pairs the two lists by position, so `intakesOf` has to keep the order of `course.intakes`.
    const intake = course.intakes[index] ?? '';
    // An intake such as 'September 2027' splits into month and year and reads 'Semester 1
    // (September), 2027'. Any other month counts as semester 2.
    const [month, year] = intake.split(' ');
    const application = applicationFor(student, courseAvailabilityId);
    return {
      courseAvailabilityId,
      IsAvailabilityAvailable: intake === FULL_INTAKE ? 'No' : 'Yes',
      intakeDescription: `Semester ${month === 'September' ? 1 : 2} (${month}), ${year}`,
      durationOfStudy: `${course.durationMonths} months`,
      city: course.institution.city,
      campusName: `${course.institution.city} campus`,
      isUserCanCreateApplication: application ? 'No' : 'Yes',
      applicationId: application?.id ?? '',
    };
  });
}

export const applicationOperations = [
  operation('GET', 'v4/mobile-app/get-course-availabilities', {
    query: CourseAvailabilityQuery,
    result: list(CourseAvailability),
    // A missing or unknown course gives an empty list and no refusal.
    handle({ query, student }) {
      const course = courseById(query.courseId ?? '');
      return course ? availabilitiesOf(student, course) : [];
    },
  }),
  operation('POST', 'v4/mobile-app/sams-application/create-application', {
    body: SamApplicationCreateRequest,
    result: SamApplicationCreated,
    // Asking again for the same intake returns the id of the existing application.
    handle({ body, student }) {
      const intakeId = body.createSamAppDetails.courseAvailabilityId;
      const course = courseOfIntake(intakeId);
      if (!course) throw new Refusal(404, 'There is no such intake');
      return { applicationId: createApplication(student, course, intakeId).id };
    },
  }),
  operation('POST', 'v4/mobile-app/sams-application/sections', {
    body: SamSectionsRequest,
    result: SamSectionsAnswer,
    // One path serves four requests, told apart in this order: institutions of a country, the lead
    // form when no section is named, the form of one entry, and the list of entries.
    handle({ body, student }): SamSectionsAnswer {
      if (body.multiValue) {
        // Only the first mapping is used, and its condition is taken as the country code. It is
        // sent back with the options added.
        const [mapping] = body.multiValue.propertyMappings;
        const options = institutionsIn(mapping?.condition).map((name) => ({
          option_value: name,
          option_label: name,
        }));
        return { multiValueMapping: { propertyMappings: [{ ...mapping, options }] } };
      }
      if (!body.sectionId) return leadForm(student);
      const section = sections.find(({ id }) => id === body.sectionId);
      if (!section) throw new Refusal(404, 'There is no such section');
      const entries = entriesOf(student, section);
      // `index` counts from 1, so '2' reads `entries[1]`. A missing index or one beyond the saved
      // entries finds nothing, and the form starts empty. Sections without repeats use their
      // single entry whatever the index.
      if (body.addMultiSecFlag !== 'Y')
        return sectionForm(section, entries[section.repeats ? Number(body.index) - 1 : 0] ?? {});
      // The index given here is the one that opens the entry's form in a later request. Entries
      // without a job title or qualification show empty strings.
      return entries.map(({ designation = '', degreeName = '' }, place) => ({
        index: String(place + 1),
        designation,
        degreeName,
      }));
    },
  }),
  operation('POST', 'v4/mobile-app/sams-application/submit-form', {
    body: SamApplicationSubmission,
    result: SamSubmitResponse,
    handle({ body, student }) {
      const sent = body.enquiry?.student ?? {};
      // Comes before the check below because both kinds of submission may carry answers to keep.
      save(student, sent);
      // The presence of the key decides, not its value.
      const isLead = 'studyRelatedUvoInfo' in sent;
      if (!isLead) return { message: { updateStudentInfo: 'Success' } };
      remember(student, sent);
      // Searches the student's own applications only. An id that is not among them marks no
      // course, and the answer is still a success.
      const application = applicationsOf(student).find(({ id }) => id === body.applicationId);
      if (application) appliedOf(student).add(application.course.id);
      return { message: { statusCode: 200, submitStudentSamApp: 'Success' } };
    },
  }),
  operation('GET', 'v4/mobile-app/sams-application/fill-in-application-form', {
    query: record({
      studentUuid: optional(text),
      deviceUuid: optional(text),
      formLocator: text,
      score: text,
      website: text,
    }),
    result: SamFormSectionsAnswer,
    // The percentages are worked out anew for each request, so they follow the latest answers.
    handle: ({ student }) => ({
      samFormSections: sections.map((section) => ({
        sectionId: section.id,
        sectionName: section.name,
        groupId: section.groupId,
        percentage: completionOf(student, section),
      })),
    }),
  }),
];
