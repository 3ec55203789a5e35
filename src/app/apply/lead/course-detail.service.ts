import { inject, Injectable } from '@angular/core';
import { componentRequest } from '@app/core/api/component-data/component-data';
import { MicroService } from '@app/core/api/component-data/micro.service';
import { ProfilePageService } from '@app/core/api/profile/profile-page.service';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { onSignOut } from '@app/core/base/event-bus/on-sign-out';
import { answerOf } from '@app/core/base/http/answer-of';
import { HttpBaseService } from '@app/core/base/http/http-base.service';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local, session } from '@app/core/base/storage/text-store';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { ExpectedFailure } from '@app/platform/expected-failure';
import type { CourseAvailability } from '@wire/application';
import { type SamIntakeQuery, type StoredCourse, storedCourseFor } from './hand-over';

const COURSE_TITLE = {
  moduleName: 'app-module-header',
  moduleData: [{ 'component-name': 'title' }],
  pageName: 'course-detail',
};

/** A course's intakes, and the application for one of them. */
@Injectable({ providedIn: 'root' })
export class CourseDetailService extends HttpBaseService {
  private readonly microService = inject(MicroService);
  private readonly profilePageService = inject(ProfilePageService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly storage = inject(KeyValueStorage);

  /**
   * Application ids by intake, also those that are still being created: the student can come back and tap "Next" again
   * before the response. The list of intakes can still allow a creation that has already happened.
   */
  private readonly created = new Map<string, Promise<string>>();

  constructor() {
    super();
    onSignOut(() => this.created.clear());
  }

  /** Rejects when neither the course page nor the backend can name the course. */
  async course(query: SamIntakeQuery): Promise<StoredCourse> {
    const stored = storedCourseFor(query);
    if (stored.courseTitle) return stored;
    const { courseId, opportunity_id, courseName } = query;
    try {
      const request = componentRequest(COURSE_TITLE, { course_id: courseId, opportunity_id });
      const title = await this.microService.getComponentContent(request, 'detail-header/title');
      if (!title?.courseTitle) throw new ExpectedFailure('The response has no title');
      local.set('studyLevelDescription', title.studyLevelDescription);
      return { ...title, rank: title.theRanking, total_rank: title.the_total_ranking };
    } catch (error) {
      if (!courseName) throw error;
      reportFailure('Loading the course', error);
      return { courseTitle: courseName };
    }
  }

  async getCourseAvailabilityApi(courseId: string | undefined): Promise<CourseAvailability[]> {
    const url = this.apiEndpoint.courseAvailableEndPoint({
      ...this.getUDIDService.snakeIds(),
      geoCountry: await this.storage.get('countryCode'),
      courseId,
      correlationId: session.get('correlation_id'),
      isOipableFlag: 'false',
    });
    const answer = await answerOf(this.get<CourseAvailability[] | null>(url, this.options));
    if (!Array.isArray(answer)) throw new ExpectedFailure('The response has no intakes');
    return answer;
  }

  /** Creates the intake's application, at most once, and resolves with its id. */
  createSamApplication(courseAvailabilityId: string, courseName: string): Promise<string> {
    const existing = this.created.get(courseAvailabilityId);
    if (existing) return existing;
    const creation = this.create(courseAvailabilityId, courseName);
    this.created.set(courseAvailabilityId, creation);
    creation.catch(() => {
      if (this.created.get(courseAvailabilityId) === creation) this.created.delete(courseAvailabilityId);
    });
    return creation;
  }

  private async create(courseAvailabilityId: string, courseName: string): Promise<string> {
    const answer = await answerOf(
      this.profilePageService.createSamApplication({
        ...this.getUDIDService.camelIds(),
        correlationId: session.get('correlation_id'),
        createSamAppDetails: { courseAvailabilityId, courseName, oipReferenceNumber: '' },
      }),
    );
    if (!answer?.applicationId) throw new ExpectedFailure('The response has no application');
    return answer.applicationId;
  }
}
