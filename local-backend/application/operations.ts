import {
  SamApplicationCreated,
  SamApplicationCreateRequest,
  SamApplicationSubmission,
  SamFormSectionsAnswer,
  SamSectionsAnswer,
  SamSectionsRequest,
  SamSubmitResponse,
} from '../../src/wire/application';
import { optional, record, text } from '../../src/wire/record';
import { remember } from '../enquiry/personal-details';
import { operation, Refusal } from '../operation';
import { perStudent } from '../students';
import {
  completionOf,
  entriesOf,
  institutionOptions,
  personalDetails,
  save,
  sectionForm,
  sections,
} from './sections';

/** Course availability to application: a second request for the same intake finds the first one's. */
const applicationsOf = perStudent(() => new Map<string, string>());

export const applicationOperations = [
  operation('POST', 'v4/mobile-app/sams-application/sections', {
    body: SamSectionsRequest,
    result: SamSectionsAnswer,
    handle({ body, student }): SamSectionsAnswer {
      if (body.multiValue) {
        const [mapping] = body.multiValue.propertyMappings;
        return { multiValueMapping: { propertyMappings: [{ ...mapping, options: institutionOptions }] } };
      }
      if (!body.sectionId) return personalDetails(student);
      const section = sections.find(({ id }) => id === body.sectionId);
      if (!section) throw new Refusal(404, 'There is no such section');
      if (body.addMultiSecFlag === 'Y') {
        return entriesOf(student, section).map(({ designation, degreeName }, place) => ({
          index: String(place + 1),
          designation: designation ?? '',
          degreeName: degreeName ?? '',
        }));
      }
      return sectionForm(student, section, Number(body.index));
    },
  }),
  operation('POST', 'v4/mobile-app/sams-application/create-application', {
    body: SamApplicationCreateRequest,
    result: SamApplicationCreated,
    handle({ body, student }) {
      const own = applicationsOf(student);
      const intake = body.createSamAppDetails.courseAvailabilityId;
      const applicationId = own.get(intake) ?? `APP-${1001 + own.size}`;
      own.set(intake, applicationId);
      return { applicationId };
    },
  }),
  operation('POST', 'v4/mobile-app/sams-application/submit-form', {
    body: SamApplicationSubmission,
    result: SamSubmitResponse,
    handle({ body, student }) {
      const sent = body.enquiry?.student ?? {};
      remember(student, sent);
      save(student, sent);
      return {
        message: { statusCode: 200, submitStudentSamApp: 'Success', updateStudentInfo: 'Success' },
      };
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
