/*
 * Answers the tabs and galleries of the course and institution pages. Each component resolves its
 * request through `courseAt` or `institutionAt`, then shapes the result for the wire. Costs,
 * campuses and deadlines are worked out here, while eligibility, hub texts and media come from
 * their own modules. Since `institutionAt` accepts either kind of page, the campus, hub and
 * gallery components work on both.
 */
import { MicroComponentRequest } from '../../src/wire/component-data';
import {
  CampusesTab,
  type CampusLocationItem,
  type CostItem,
  CostsTab,
  EligibilityTab,
  GalleryTab,
  HtmlTab,
  InstitutionTab,
  StartDatesTab,
} from '../../src/wire/detail-tabs';
import { type Course, type Institution, institutions } from '../courses/catalogue';
import { COUNTRIES } from '../courses/countries';
import { deadlineOf } from '../courses/start-dates';
import { intakesOf } from '../offers/intakes';
import { component } from '../operation';
import { eligibilityOf } from './eligibility';
import { offerStateOf } from './header-components';
import { courseOverview, HUB_TEXTS, institutionOverview } from './hub-texts';
import { answerVideosOf, galleryOf, sceneUrl } from './media';
import { courseAt, institutionAt } from './page-subject';

/** Name, and how many of it one US dollar buys. */
const CURRENCIES: Record<string, [name: string, perDollar: number]> = {
  GBP: ['Pound sterling', 0.79],
  USD: ['US dollar', 1],
  EUR: ['Euro', 0.92],
  CAD: ['Canadian dollar', 1.37],
  AUD: ['Australian dollar', 1.52],
  NZD: ['New Zealand dollar', 1.66],
  INR: ['Indian rupee', 84],
  NGN: ['Nigerian naira', 1550],
};

/** Latitude, longitude and a postcode's beginning. */
const REGIONS: Record<Institution['country'], [number, number, string]> = {
  GB: [53.4, -2.2, 'NM'],
  CA: [44.2, -79.4, 'K7'],
  AU: [-33.8, 150.6, '2'],
  US: [41.6, -93.6, '50'],
  IE: [53.2, -8.2, 'H9'],
  NZ: [-37.9, 175.3, '3'],
};

/**
 * Lists the yearly fee in each currency of the table and marks the institution's own as active.
 */
function costsOf({ fee, institution }: Course): CostItem[] {
  // Without a fee there is nothing to convert, so the tab gets an empty list.
  if (fee === undefined) return [];
  const own = COUNTRIES[institution.country].currency;
  // Goes through US dollars, so one rate for each currency is enough. A fee of 15,800 in GBP is
  // 20,000 dollars, which gives 18,400 in EUR. A currency missing from the table counts as one to
  // the dollar.
  const dollars = fee / (CURRENCIES[own]?.[1] ?? 1);
  return Object.entries(CURRENCIES).map(([currency, [name, perDollar]]) => ({
    title: 'Tuition fee for one year',
    currency,
    cost: Math.round(dollars * perDollar).toLocaleString('en'),
    currencyTitle: `${name} (${currency})`,
    active: currency === own,
  }));
}

/**
 * Derives the sites from the institution's place in the catalogue, so they stay the same between
 * requests but change if the rows are reordered.
 */
function campusesOf(institution: Institution): CampusLocationItem[] {
  const [latitude, longitude, postcode] = REGIONS[institution.country];
  const nth = institutions.indexOf(institution);
  const sites = [
    [`${institution.city} campus`, 'University Avenue'],
    ['Riverside campus', 'Mill Road'],
    ['Science park', 'Foundry Lane'],
  ];
  // The count runs 3, 2, 1 and starts again, so the main campus is always kept. Harrowfield,
  // second in the catalogue, gets two sites: 15 University Avenue with postcode NM120, and 35 Mill
  // Road with NM121. Its latitudes are 53.5100 and 53.5230.
  return sites.slice(0, 3 - (nth % 3)).map(([campusName, street], index) => ({
    campusName,
    street: `${12 + nth * 3 + index * 20} ${street}`,
    campusLocation: institution.city,
    state: institution.state,
    postcode: `${postcode}${110 + nth * 10 + index}`,
    campusCountry: COUNTRIES[institution.country].name,
    latitude: (latitude + nth * 0.11 + index * 0.013).toFixed(4),
    longtitude: (longitude + nth * 0.07 - index * 0.021).toFixed(4),
  }));
}

function deadlineText(commencementDate: string): string {
  // Skips the first part and reads month and year. `Date` counts months from 0, hence the minus
  // one: "01.09.2026" becomes 1 September 2026, from which `deadlineOf` works out the deadline.
  const [, month = 1, year = 0] = commencementDate.split('.').map(Number);
  return deadlineOf(new Date(year, month - 1)).toLocaleDateString('en-GB', { dateStyle: 'long' });
}

const criteria = [
  component('app-module-criteria', 'start-dates-component', MicroComponentRequest, StartDatesTab, (call) => {
    const course = courseAt(call.body);
    // One row for each intake. The offer state belongs to the course and is repeated on each row;
    // it is spread first, so the intake's own fields win over any of the same name.
    const data = intakesOf(course).map(
      ({ courseAvailabilityId, intakeDetails, campusDetails, courseDetails }) => ({
        ...offerStateOf(course, call),
        courseAvailabilityId,
        commencement_date: intakeDetails.description,
        application_deadline: deadlineText(intakeDetails.commencementDate),
        duration_of_study: courseDetails?.duration,
        campusName: campusDetails?.campusName,
      }),
    );
    return { data };
  }),
  component('app-module-criteria', 'course-costs-component', MicroComponentRequest, CostsTab, ({ body }) => ({
    data: costsOf(courseAt(body)),
  })),
  component(
    'app-module-criteria',
    'course-eligibility-component',
    MicroComponentRequest,
    EligibilityTab,
    ({ body }) => ({
      data: [eligibilityOf(courseAt(body), body.key_attributes.study_country ?? '')],
    }),
  ),
  component(
    'app-module-criteria',
    'campus-locations-component',
    MicroComponentRequest,
    CampusesTab,
    ({ body }) => ({
      data: campusesOf(institutionAt(body)),
    }),
  ),
];

/**
 * The overview tells the two kinds of page apart by the course id. The entries of `HUB_TEXTS` each
 * become a component named after their key, so a new text needs no code here, just its place in a
 * page layout.
 */
const contentHub = [
  component('app-module-content-hub', 'overview', MicroComponentRequest, HtmlTab, ({ body }) => ({
    description: body.key_attributes.course_id
      ? courseOverview(courseAt(body))
      : institutionOverview(institutionAt(body)),
  })),
  component(
    'app-module-content-hub',
    'institution',
    MicroComponentRequest,
    InstitutionTab,
    ({ body, origin }) => {
      const { name, city, country } = institutionAt(body);
      // No position is passed, so this scene is requested without a time of day.
      return {
        externalUrl: sceneUrl(origin, country, `${name} campus`),
        institutionName: name,
        cityName: city,
        countryName: COUNTRIES[country].name,
      };
    },
  ),
  ...Object.entries(HUB_TEXTS).map(([name, write]) =>
    component('app-module-content-hub', name, MicroComponentRequest, HtmlTab, ({ body, origin }) => {
      const [title, description] = write(institutionAt(body), origin);
      return { title, description };
    }),
  ),
];

/**
 * The answer videos are registered under two modules because the layouts place them in both, and
 * each registration covers one module.
 */
const galleries = [
  component(
    'app-module-gallery',
    'institution-media-carousel-component',
    MicroComponentRequest,
    GalleryTab,
    ({ body, origin }) => ({
      data: galleryOf(institutionAt(body), origin),
    }),
  ),
  ...['app-module-gallery', 'app-module-article'].map((module) =>
    component(
      module,
      'institution-ask-uvo-carousel-component',
      MicroComponentRequest,
      GalleryTab,
      ({ body, origin }) => ({
        data: answerVideosOf(institutionAt(body), origin),
      }),
    ),
  ),
];

export const tabComponents = [...criteria, ...contentHub, ...galleries];
