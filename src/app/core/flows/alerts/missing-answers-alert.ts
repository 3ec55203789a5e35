import { inject, Injectable } from '@angular/core';
import type { CourseSummary } from '@wire/courses';
import { AnalyticsConstants } from '../../tracking/analytics/analytics-constants';
import { AnalyticsService } from '../../tracking/analytics/analytics.service';
import { Popups } from '../../base/overlay/popups';
import { local } from '../../base/storage/text-store';

const { event_name, category, action, screen } = AnalyticsConstants;

/** The offer flow that the student was about to enter. */
export type OfferFlow = 'offer-in-principle' | 'oip-detail-form';
/** The academic answers that an offer for a postgraduate course needs and the student has not given. */
export type MissingAnswers = 'numberOfBacklogs' | 'applicableGrade' | 'logBoth';

export type OfferCourse = Partial<
  Pick<
    CourseSummary,
    | 'uvoInstitutionId'
    | 'institutionName'
    | 'opportunityId'
    | 'uvoCourseId'
    | 'isShortList'
    | 'uvoCourseTitle'
    | 'isAdvertiserFlag'
    | 'studyLevel'
    | 'countryCode'
    | 'countryName'
  >
>;

interface MissingAnswersQuestion {
  course: OfferCourse;
  formStatus: string;
  flow: OfferFlow;
  missing: MissingAnswers;
  pageName: string;
  /** Opens the academic questions, which then continue to the flow. */
  update: () => void;
}

const MESSAGE =
  "We've made the Tivrel process even better for you! To ensure accurate results, we kindly request you to update your academic profile by adding a few more details";

const EVENTS = {
  numberOfBacklogs: { close: event_name.no_of_backlog_close, 'Update now': event_name.no_of_backlog_yes },
  applicableGrade: {
    close: event_name.tivrel_variable_pass_score_close,
    'Update now': event_name.tivrel_variable_pass_score_yes,
  },
};

/** The two flows name the same things differently in their queries. */
function queryOf({ course, formStatus, flow, pageName }: MissingAnswersQuestion): Record<string, unknown> {
  const { institutionName, opportunityId, uvoInstitutionId, uvoCourseId } = course;
  const shared = {
    institutionName,
    courseName: course.uvoCourseTitle,
    isAdviserFlag: course.isAdvertiserFlag,
    countryCode: course.countryCode,
    skipWelcomeScreen: 'true',
  };
  if (flow === 'offer-in-principle') {
    return {
      ...shared,
      institutionId: uvoInstitutionId,
      opportunity_id: opportunityId,
      formStatus,
      courseId: uvoCourseId,
      isShortList: course.isShortList,
    };
  }
  return {
    ...shared,
    page_name: pageName,
    form_type: formStatus,
    institution_id: uvoInstitutionId,
    course_id: uvoCourseId,
    studyLevel: course.studyLevel,
    countryName: course.countryName,
    opportunityId,
  };
}

/** Asks the student to complete the academic answers before an offer is worked out from them. */
@Injectable({ providedIn: 'root' })
export class MissingAnswersAlert {
  private readonly popups = inject(Popups);
  private readonly analytics = inject(AnalyticsService);

  /** Resolves once the alert is open. */
  show(question: MissingAnswersQuestion): Promise<void> {
    local.set('oipQueryParams', JSON.stringify(queryOf(question)));
    return this.popups.showAlert({
      message: MESSAGE,
      cssClass: 'custom_alert oip_alert',
      buttons: [
        {
          text: 'Cancel',
          handler: () => {
            local.remove('oipQueryParams');
            this.report(question.missing, 'close');
          },
        },
        {
          text: 'Update now',
          main: true,
          handler: () => {
            this.report(question.missing, 'Update now');
            question.update();
          },
        },
      ],
    });
  }

  private report(missing: MissingAnswers, Label: 'close' | 'Update now'): void {
    const kinds = missing === 'logBoth' ? (['numberOfBacklogs', 'applicableGrade'] as const) : [missing];
    for (const kind of kinds) {
      const parameters = {
        Category: category.Tivrel_pg_india,
        Label,
        Action: action.on_click,
        pagename: screen.oip,
      };
      this.analytics.logEvent(EVENTS[kind][Label], parameters);
    }
  }
}
