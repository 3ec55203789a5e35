/*
 * Answers the app's requests for the contents of inbox messages: offers, documents and campaigns.
 * The offer message is the involved one: it settles on a course, works out whether the student can
 * still apply, and hands both to the HTML builder. The other two fill a fixed text with a name or
 * an institution. Nothing is changed here; what the student has applied for and been offered is
 * only read.
 */
import {
  CampaignAnswer,
  CampaignRequest,
  DocumentMessage,
  DocumentMessageQuery,
  InboxDetailRequest,
  InboxDetailResponse,
} from '../../src/wire/messages';
import { courses, institutions } from '../courses/catalogue';
import { appliedOf, recommendedFor } from '../courses/recommendation';
import { qualificationsOf } from '../offers/qualifications';
import { operation, Refusal } from '../operation';
import { offerMessage } from './offer-message';

export const messageOperations = [
  operation('POST', 'v4/mobile-app/oip/inbox', {
    body: InboxDetailRequest,
    result: InboxDetailResponse,
    handle({ body, student }) {
      // The offer's own course wins over the course id in the request, so the message fits the
      // offer even when the two disagree.
      const offer = qualificationsOf(student).offers.find(({ oipId }) => oipId === body.oip_id);
      const courseId = offer?.courseId ?? body.course_id;
      // An unknown course id falls back to the first recommendation. The 404 therefore comes only
      // when there is no recommendation either.
      const course = courses.find(({ id }) => id === courseId) ?? recommendedFor(student)[0];
      if (!course) throw new Refusal(404, 'There is no such course');
      const { institution } = course;
      // An offer holds for one intake. Narrowing the list to it makes the message and
      // startDateDesc name the same start, even if the course begins earlier as well.
      const intakes = offer ? [offer.intake] : course.intakes;
      // Taken from the request, not from the stored offer; the message and the page to open both
      // follow it.
      const status = body.oip_status ?? '';
      // Both conditions are needed: the student's country allows applications through the app, and
      // this course has none yet.
      const canApply = student.flags.samEnabledCountry === 'Y' && !appliedOf(student).has(course.id);
      // Without a status, navigateTo is empty as well. With one it follows canApply alone,
      // whatever the status says. The course is spread into a new object, so the narrowed intakes
      // never reach the shared catalogue.
      return {
        content: offerMessage(student, { ...course, intakes }, status, canApply),
        type: status,
        navigateTo: status && (canApply ? 'intakepage' : 'progresstrackerpage'),
        courseId: course.id,
        availability_id: course.availabilityId,
        courseName: course.title,
        universityName: institution.name,
        uvoProviderId: institution.id,
        countryCode: institution.country,
        startDateDesc: intakes[0],
        studyLevel: course.level,
        countryId: institution.country,
        studyLevelId: course.levelId,
      };
    },
  }),
  operation('GET', 'v4/mobile-app/document/inbox', {
    query: DocumentMessageQuery,
    result: DocumentMessage,
    // Only the first name varies; the query has no influence on the text.
    handle: ({ student }) => ({
      content: `<div class="card-title">Hello ${student.firstName}</div>
        <div class="card-desc">
          <p>We have looked at the degree certificate that you uploaded. The last page can't be read.</p>
          <p>Please upload it again. <a id="navigate-to-your-documents">Click here</a> to go to your documents.</p>
        </div>
        <p class="terms-txt mt30">You can take a new picture with your phone. Daylight works best.</p>`,
    }),
  }),
  operation('POST', 'v4/mobile-app/user/brovane-notification', {
    body: CampaignRequest,
    result: CampaignAnswer,
    // Without a campaign id there are no details, and the request still succeeds.
    handle: ({ body, origin }) => ({
      brovaneDetails: body.campaignId ? campaign(body.campaignId, origin) : undefined,
    }),
  }),
];

/** The campaign of the institution with that id, or else of the first institution. */
function campaign(id: string, origin: string): NonNullable<CampaignAnswer['brovaneDetails']> {
  const institution = institutions.find((one) => one.id === id) ?? institutions[0];
  // The event is dated in the next calendar year, so it always lies ahead: asked for in 2026, it
  // takes place on 14-Oct-2027.
  return {
    campaignName: 'Virtual open day',
    institutionName: institution?.name,
    mediaDetails: {
      file: { url: `${origin}/assets/scenes/event-open-day.svg`, contentType: 'image/svg+xml' },
    },
    eventStartDate: `14-Oct-${new Date().getFullYear() + 1}`,
    eventType: 'Online event',
    eventStartTime: '10:00 AM',
    timezone: 'GMT+1',
    subjectLine: `Spend a morning at ${institution?.name}`,
    bodyText:
      'Walk through the campus with our students, listen to a first lecture, and ask whatever you want to know about fees, rooms and the weather.',
    ctaLink: 'https://www.example.com/open-day',
    ctaText: 'Save my place',
    themeName: 'Events',
  };
}
