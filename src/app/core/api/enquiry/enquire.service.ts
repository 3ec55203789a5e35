/*
 * Fetches and submits the enquiry form and picks question lists out of an application form. The
 * two request methods post through the inherited HTTP helpers and return observables for the
 * caller. The question list method sends nothing: it only reads a form that the caller has already
 * loaded.
 */
import { inject, Injectable } from '@angular/core';
import type { SamQuestion, SamSectionsForm } from '@wire/application';
import type {
  EnquiryFormRequest,
  EnquiryShowFormResponse,
  EnquirySubmission,
  EnquirySubmitAnswer,
} from '@wire/enquiry';
import type { UserPreferences } from '@wire/preferences';
import type { Observable } from 'rxjs';
import { HttpBaseService } from '../../base/http/http-base.service';
import { GetUDIDService } from '../../student/identity/get-udid.service';
import { isBlankOrNull } from '../../base/validation/blank';

/** Enquiries: messages that ask a counsellor to get in touch. */
@Injectable({ providedIn: 'root' })
export class EnquireService extends HttpBaseService {
  private readonly getUDIDService = inject(GetUDIDService);

  /** The questions for a student in this country. */
  getEnquiryFormApi(
    countryCode: string | null,
    preferences: Partial<UserPreferences> | null,
  ): Observable<EnquiryShowFormResponse> {
    // A blank country code is replaced by 'CE-GA', and each missing preference becomes an empty
    // array, so null preferences still send all three keys.
    const request: EnquiryFormRequest = {
      country: isBlankOrNull(countryCode) ? 'CE-GA' : countryCode,
      website: 'Orlix',
      score: '1',
      ...this.getUDIDService.snakeIds(),
      user_preferences: {
        preferredCountryCode: preferences?.preferredCountryCode ?? [],
        preferredStudyLevel: preferences?.preferredStudyLevel ?? [],
        studyPlanDate: preferences?.studyPlanDate ?? [],
      },
    };
    return this.post(this.apiEndpoint.getEnquiryForm(), request, this.options);
  }

  /**
   * The submission goes out as it is; the caller has to put the student's ids and answers into it.
   */
  submitEnquiryFormApi(submission: EnquirySubmission): Observable<EnquirySubmitAnswer> {
    return this.post(this.apiEndpoint.submitEnquiryForm(), submission, this.options);
  }

  /** The questions of a section of the application, and those that answers can add. */
  getQuestionList({ enquiryForm }: SamSectionsForm): {
    parent: SamQuestion[] | undefined;
    child: { question: SamQuestion }[] | undefined;
  } {
    // Blank entries in `sections` are skipped, and only the first group of the first remaining
    // section counts. Without such a section or group `parent` is undefined, while `child` is read
    // independently of it.
    const section = enquiryForm.sections.find((one) => !isBlankOrNull(one));
    return { parent: section?.groups[0]?.questions, child: enquiryForm.includes?.referenceQuestions };
  }
}
