import { inject, Injectable } from '@angular/core';
import { InstitutionPageService } from '@app/core/api/courses/institution-page.service';
import type { LeadAnswers } from '@app/core/api/enquiry/student-record';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { yesOrNo } from '@app/core/base/formats/yes-or-no';
import { answerOf } from '@app/core/base/http/answer-of';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local, session } from '@app/core/base/storage/text-store';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { ExpectedFailure } from '@app/platform/expected-failure';
import type { SamStudent } from '@wire/application';
import { ApplicationRequests } from '../application-requests';
import type { SamGenericFormQuery } from './hand-over';

const SYSTEM = 'Orlix-MobileApp';

function leadStudent(
  answers: LeadAnswers,
  terms: { termsAndConditionVersion: string | null; siteID: string | null },
): SamStudent {
  const marketing = yesOrNo(answers.marketingAccepted);
  return {
    studentBaseInfo: {
      firstName: answers.firstName,
      lastName: answers.lastName,
      primaryEmail: answers.email,
      primaryMobileNumber: answers.mobile ? `${answers.dialCode} ${answers.mobile}` : undefined,
      nearestUvoOfficeUpdated: answers.nearestOffice,
      recordCreatedBySystem: SYSTEM,
      recordUpdatedBySystem: SYSTEM,
    },
    studentAdditionalInfo: {
      primaryFinancialSource: answers.financialSource?.text,
      preferredCountryCode: answers.country === 'UK' ? 'GB' : answers.country,
      howDidYouHear: 'Doraz Izedud Ezi',
      modeOfCounselling: answers.counselling,
      contactMeBy: 'Phone, Email',
    },
    marketingAcceptance: { acceptEmails: marketing, acceptSms: marketing, acceptPhoneCalls: marketing },
    studyPlanDetail: { studyPlanDate: answers.studyPlanDate, preferredStudyLevel: answers.studyLevel },
    studyRelatedUvoInfo: {
      nearestUvoOffice: answers.nearestOffice,
      termsAndConditionsAcceptance: yesOrNo(answers.termsAccepted),
      ...terms,
    },
  };
}

/** Sends the personal details that start an application. */
@Injectable({ providedIn: 'root' })
export class LeadSender {
  private readonly requests = inject(ApplicationRequests);
  private readonly institutionPageService = inject(InstitutionPageService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly storage = inject(KeyValueStorage);

  /** The intakes for which they were sent in this run: a page in the history must not send them again. */
  private readonly sentFor = new Set<string | undefined>();

  hasSent({ intakeYear }: SamGenericFormQuery): boolean {
    return this.sentFor.has(intakeYear);
  }

  /** Rejects when the backend does not accept them. */
  async submitSamApplication(answers: LeadAnswers, query: SamGenericFormQuery): Promise<void> {
    const student = leadStudent(answers, {
      termsAndConditionVersion: await this.storage.get('termsVersion'),
      siteID: await this.storage.get('siteId'),
    });
    const message = await this.requests.submit({
      nearestUvoOffice: answers.nearestOffice,
      applicationId: query.applicationId,
      correlationId: session.get('correlation_id'),
      enquiry: { student },
    });
    if (Number(message?.statusCode) !== 200 || message?.submitStudentSamApp !== 'Success')
      throw new ExpectedFailure('The personal details were refused');
    this.sentFor.add(query.intakeYear);
    local.set('hasOrlixAppLead', 'Y');
    local.remove('selectedIntakeId');
    void this.submitPersonalDetailShortList(query);
  }

  private async submitPersonalDetailShortList(query: SamGenericFormQuery): Promise<void> {
    if (!query.courseId || query.activity_name === 'true') return;
    try {
      await answerOf(
        this.institutionPageService.addRemoveShortList({
          ...this.getUDIDService.snakeIds(),
          activity_name: 'SHORTLIST',
          uvo_course_id: query.courseId,
          opportunity_id: query.opportunity_id ?? '',
          uvo_provider_id: query.uvo_provider_id ?? '',
          list_id: query.list_id ?? '',
          list_type_id: query.list_type_id ?? '',
          algorithm_name: query.algorithm_name,
          recommended_position: query.recommended_position,
        }),
      );
    } catch (error) {
      reportFailure('Shortlisting the course', error);
    }
  }
}
