/*
 * Translates a picked suggestion or typed text into arguments for the router. The results are
 * tuples, meant to be spread into navigate, and query parameters are added only where the target
 * needs more than its path.
 */
import type { Params } from '@angular/router';
import { paths, routeTo } from '@app/core/base/routing/paths';
import type { Suggestion } from '../box/suggestions';
import { FREE_TEXT, type ResultType } from './result-kinds';

/** The arguments of `router.navigate`. */
export type Destination = [commands: string[], extras?: { queryParams: Params }];

export const freeTextResults = (text: string, type: ResultType): Destination => [
  routeTo.omniResults(FREE_TEXT, text, type),
];

/** A subject opens its courses; everything else has a page of its own. */
export function destinationOf({ kind, id, title, subjectArea }: Suggestion): Destination {
  // There is no default on purpose of type checking: the declared return type makes a new kind
  // without a case a compile error under strict settings.
  switch (kind) {
    case 'courses':
      return [routeTo.omniResults(id, title, kind)];
    case 'institution':
      return [routeTo.institution(id), { queryParams: { institutionName: title } }];
    case 'scholarship':
      return [[paths.scholarshipDetails], { queryParams: { scholarshipId: id } }];
    case 'guidance':
      return [routeTo.article(id)];
    case 'subject article':
      return [routeTo.subjectGuide(id), { queryParams: { subArticleName: title, subjectArea } }];
  }
}
