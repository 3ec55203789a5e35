/*
 * Builds the filter request for an omni search and sends it. The search is first reduced to an
 * institution, a subject or a keyword, then joined with the student's ids, stored country and
 * preferences. Building and sending are separate calls, so a caller holds the request in between.
 * Sending goes through the course list service, which also notes the shortlist states found in the
 * response.
 */
import { inject, Injectable } from '@angular/core';
import { randomByte } from '@app/platform/secure-random';
import type { CourseFilterAnswer, CourseFilterRequest, CourseFilterSelection } from '@wire/course-filters';
import { GetUDIDService } from '../../student/identity/get-udid.service';
import { drawDestination } from '../../student/preferences/study-preferences';
import { KeyValueStorage } from '../../base/storage/key-value-storage';
import { session } from '../../base/storage/text-store';
import { CourseListService } from './course-list.service';
import { answerOf } from '../../base/http/answer-of';

export interface OmniSearch {
  /** "allData" means no code. */
  code: string;
  /**
   * Sent as the keyword, but only when there is no code and the list isn't an institution's.
   */
  description: string;
  typeOfList: string;
}

export interface ListIds {
  listId: string;
  listTypeId: string;
}

/** An institution's own courses are searched by its code, others by subject or by the typed keyword. */
export function searchedBy({ code, description, typeOfList }: OmniSearch) {
  // With "allData" the id is empty, so code "S7" searches by subject while "allData" falls back to
  // the keyword.
  const id = code === 'allData' ? '' : code;
  const ofInstitution = typeOfList === 'institutionCourses';
  return {
    institutionList: ofInstitution && id ? [id] : [],
    subjectId: !ofInstitution && id ? [id] : [],
    subjectKeyword: !ofInstitution && !id ? description : '',
  };
}

/** Loads the omni search's courses for the course filters, and the available filters. */
@Injectable({ providedIn: 'root' })
export class OmniCourses {
  private readonly courseListService = inject(CourseListService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly storage = inject(KeyValueStorage);

  /**
   * Applied filters replace the default ones whole, including the institution taken from the
   * search, so they must carry it themselves. The subject and keyword still come from the search.
   */
  async request(
    search: OmniSearch,
    pageNo: number,
    applied?: CourseFilterSelection | null,
    list?: ListIds | null,
  ): Promise<CourseFilterRequest> {
    // Only the first issued country counts; if none is stored, its code and name are sent empty.
    const country = (await this.storage.get('issuedCountry'))?.issuedCountry?.[0];
    const preferences = await this.storage.get('UserPreferences');
    const { institutionList, subjectId, subjectKeyword } = searchedBy(search);
    return {
      ...this.getUDIDService.camelIds(),
      correlationId: session.get('correlation_id'),
      screenType: applied ? 'applied_filters' : 'filters_screen',
      courseFilters: applied ?? { destinationList: [], institutionList },
      pageName: 'omni-search',
      keyAttributes: {
        destination: drawDestination(preferences, randomByte()),
        geoCountryCode: await this.storage.get('countryCode'),
        listTypeId: list?.listTypeId ?? '',
        listId: list?.listId ?? '',
        pageNo,
        recordsPerPage: 5,
        highestQualCountryCode: country?.issuedCountry_id ?? '',
        highestQualCountryName: country?.issuedCountry_name ?? '',
        subjectKeyword,
        subjectId,
      },
    };
  }

  /**
   * Rejects when the request fails; nothing here catches it.
   */
  find(request: CourseFilterRequest): Promise<CourseFilterAnswer> {
    return answerOf(this.courseListService.courseFilter(request));
  }
}
