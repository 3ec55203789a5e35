/*
 * Builds the answers for two list widgets: a student's best matching courses, and institutions
 * grouped into tabs. The first cuts the student's recommendations short and flattens each course
 * with its institution into one row. The second finds the institution that the request is about,
 * leaves it out and groups the others. Both build logo addresses on the request's origin.
 */
import { MicroComponentRequest } from '../../src/wire/component-data';
import { BestMatchList, InstitutionCategory } from '../../src/wire/detail-lists';
import { list } from '../../src/wire/record';
import { courseById, type Institution, institutions } from '../courses/catalogue';
import { COUNTRIES } from '../courses/countries';
import { logoUrl } from '../courses/logos';
import { LIST, recommendedFor, shortlistOf } from '../courses/recommendation';
import { component } from '../operation';

const BEST_MATCHES = 5;
const TOP_RANKED = 6;

export const listComponents = [
  component(
    'app-module-highlight-style',
    'best-match-component',
    MicroComponentRequest,
    list(BestMatchList),
    ({ student, origin }) => {
      // The cut keeps the order of `recommendedFor`. A course without a fee stays in the list,
      // with `courseFee` and `cost` undefined.
      const courses = recommendedFor(student)
        .slice(0, BEST_MATCHES)
        .map(({ id, opportunityId, title, institution, fee, cricosCode }) => ({
          uvoCourseId: id,
          opportunityId,
          uvoCourseTitle: title,
          institutionName: institution.name,
          uvoInstitutionId: institution.id,
          institutionLogoUrl: logoUrl(institution, origin),
          institutionLocation: `${institution.name}, ${COUNTRIES[institution.country].name}`,
          cricosCourseCode: cricosCode,
          courseFee: fee?.toLocaleString('en'),
          cost: fee?.toLocaleString('en'),
          currency: COUNTRIES[institution.country].currency,
          isShortList: shortlistOf(student).has(id),
        }));
      return [{ tabDisplayName: 'Your best matches', ...LIST, courses }];
    },
  ),
  component(
    'app-module-institutions',
    'institutions-component',
    MicroComponentRequest,
    list(InstitutionCategory),
    ({ body, origin }) => {
      const id = body.key_attributes.institution_id;
      // The id may name a course or an institution. Comparing objects on the next line works
      // because each course holds the very object from `institutions`. An unknown id leaves `own`
      // undefined, and then nothing is left out.
      const own = courseById(id)?.institution ?? institutions.find((one) => one.id === id);
      const others = institutions.filter((one) => one !== own);
      // `filter` makes a new array, so `sort` doesn't reorder `others`. Without the filter,
      // unranked institutions would count as 0 and come first.
      const ranked = others
        .filter(({ ranking }) => ranking)
        .sort((a, b) => (a.ranking ?? 0) - (b.ranking ?? 0));
      const categories: [string, Institution[]][] = [
        ['Similar institutions', others.filter(({ country }) => country === own?.country)],
        ['Top ranked', ranked.slice(0, TOP_RANKED)],
      ];
      // Ballyfinn is the one Irish institution, so its "Similar institutions" is empty and just
      // "Top ranked" is sent.
      return categories
        .filter(([, members]) => members.length)
        .map(([tabDisplayName, members]) => ({
          tabDisplayName,
          institutions: members.map((one) => ({
            uvoInstitutionId: one.id,
            institutionName: one.name,
            institutionLogoUrl: logoUrl(one, origin),
            cityName: one.city,
            countryCode: one.country,
          })),
        }));
    },
  ),
];
