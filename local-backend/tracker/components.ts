/*
 * Supplies the content of the progress tracker: each entry of the exported list ties a stage and a
 * component name to a function that builds its answer. Applications come from trackedOf and are
 * picked by stage, articles come from the content library and are picked by topic or country. The
 * tracker page finds the entries of a stage and runs their functions with its own call, from which
 * they read the student and the origin.
 */
import { MicroComponentRequest } from '../../src/wire/component-data';
import {
  type ApplicationItem,
  ContentItems,
  Decisions,
  Destination,
  LargeContentItem,
  PreparedApplications,
  type StageArticle,
  TrackedApplications,
} from '../../src/wire/tracker';
import { type Article, articles, pictureOf } from '../content/library';
import { COUNTRIES } from '../courses/countries';
import { logoUrl } from '../courses/logos';
import { type Call, component, type Component } from '../operation';
import { STAGES } from './layout';
import { type TrackedApplication, trackedOf } from './statuses';

type AnyCall = Call<unknown, unknown>;

/**
 * A course without a fee gets an undefined amount. A fee of 12500 is written as '12,500', and its
 * currency follows from the institution's country.
 */
function itemOf({ id, course, code, text }: TrackedApplication, origin: string): ApplicationItem {
  const { institution } = course;
  return {
    application: {
      applicationId: id,
      crmId: `CRM-${id}`,
      applicationName: course.title,
      applicationStatusCode: code,
      status: text,
      institutionLogoUrl: logoUrl(institution, origin),
      primaryCourseuvoInstitutionId: institution.id,
      primaryCourseInstitutionName: institution.name,
      cricosCode: course.cricosCode,
      courseselection: [
        {
          courseAvailability: {
            courseId: course.id,
            availabilityId: course.availabilityId,
            CourseName: course.title,
            uvoInstitutionName: institution.name,
            levelOfStudy: course.level,
          },
          annualTuitionFee: {
            annualTuitionFeeCurrencyCode: COUNTRIES[institution.country].currency,
            annualTuitionFeeAmount: course.fee?.toLocaleString('en'),
          },
        },
      ],
    },
  };
}

/**
 * The result keeps the order of trackedOf, whatever the order of the stages asked for.
 */
const itemsIn = ({ student, origin }: AnyCall, stages: string[]): ApplicationItem[] =>
  trackedOf(student)
    .filter(({ stage }) => stages.includes(stage))
    .map((application) => itemOf(application, origin));

function articleOf(article: Article, origin: string): StageArticle {
  const { id, topic, title, teaser } = article;
  return { uid: id, topic, title, teaser, imageUrl: pictureOf(article, origin) };
}

/** Articles that hold in every country. */
const generalArticles = ({ origin }: AnyCall, ...topics: string[]): StageArticle[] =>
  articles
    .filter(({ topic, countries }) => topics.includes(topic) && !countries.length)
    .map((article) => articleOf(article, origin));

/**
 * Typed as plain strings so that includes accepts any stage: the narrower type inferred from
 * STAGES would not compile there.
 */
const ACCEPTED: string[] = [STAGES.beforeStart, STAGES.studying];
const DECIDED = [STAGES.decision, ...ACCEPTED];

/**
 * The first application in an accepted stage decides the country, even if a later one in the list
 * has come further. Without one, the answer is empty.
 */
function destinationOf(call: AnyCall) {
  const country = trackedOf(call.student).find(({ stage }) => ACCEPTED.includes(stage))?.course.institution
    .country;
  if (!country) return {};
  // Country articles go first, so one of them leads if there is any. With two for the country and
  // three general ones, the first becomes the large item and the other four are related.
  const [main, ...related] = [
    ...articles
      .filter(({ countries }) => countries.includes(country))
      .map((one) => articleOf(one, call.origin)),
    ...generalArticles(call, 'Visas', 'Housing'),
  ];
  const { name } = COUNTRIES[country];
  return {
    tabDisplayName: `Your destination: ${name}`,
    applicationDestination: [name],
    your_destination: { component_id_large: main, component_id: related },
  };
}

/**
 * Within one stage the component names must differ, because the tracker page keys its answer by
 * them; content-item can therefore serve two stages. An application that has reached a decision
 * appears in both the track list and the decision list.
 */
export const trackerComponents: Component[] = [
  component(
    STAGES.prepare,
    'application-preparation-component',
    MicroComponentRequest,
    PreparedApplications,
    (call) => ({
      tabDisplayName: 'In preparation',
      application_preparation: itemsIn(call, [STAGES.prepare]),
    }),
  ),
  component(STAGES.prepare, 'content-item', MicroComponentRequest, ContentItems, (call) => ({
    contentItem: generalArticles(call, 'Applying'),
  })),
  component(STAGES.track, 'applications-component', MicroComponentRequest, TrackedApplications, (call) => ({
    tabDisplayName: 'Your applications',
    applications: itemsIn(call, [STAGES.track, ...DECIDED]),
  })),
  component(STAGES.decision, 'your-decision-component', MicroComponentRequest, Decisions, (call) => ({
    tabDisplayName: 'Your decisions',
    offer_received: itemsIn(call, DECIDED),
  })),
  component(
    STAGES.beforeStart,
    'your-destination-component',
    MicroComponentRequest,
    Destination,
    destinationOf,
  ),
  component(STAGES.studying, 'content-item-large', MicroComponentRequest, LargeContentItem, (call) => ({
    contentItemLarge: generalArticles(call, 'Travel')[0],
  })),
  component(STAGES.studying, 'content-item', MicroComponentRequest, ContentItems, (call) => ({
    contentItem: generalArticles(call, 'Health', 'Housing'),
  })),
];
