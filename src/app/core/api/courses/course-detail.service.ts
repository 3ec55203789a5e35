import { inject, Injectable } from '@angular/core';
import { componentRequest } from '../component-data/component-data';
import { MicroService } from '../component-data/micro.service';
import { ProfilePageService } from '../profile/profile-page.service';
import { reportFailure } from '../../base/diagnostics/report-failure';
import { answerOf } from '../../base/http/answer-of';
import { HttpBaseService } from '../../base/http/http-base.service';
import { KeyValueStorage } from '../../base/storage/key-value-storage';
import { local, session } from '../../base/storage/text-store';
import { GetUDIDService } from '../../student/identity/get-udid.service';
import { ExpectedFailure } from '@app/platform/expected-failure';
import type { CourseAvailability } from '@wire/application';

const COURSE_TITLE = {
  moduleName: 'app-module-header',
  moduleData: [{ 'component-name': 'title' }],
  pageName: 'course-detail',
};

/** What the course page or the offer message has stored about the course. */
export interface StoredCourse {
  courseId?: string;
  courseTitle?: string;
  institutionName?: string;
  heroImage?: string;
  countryCode?: string;
  countryId?: string;
  studyLevel?: string;
  studyLevelId?: string;
  studyLevelDescription?: string;
  startDateDesc?: string;
  rank?: number | '';
  total_rank?: number | '';
}

/** As the pages name a course in their queries. */
interface CourseQuery {
  courseId?: string;
  courseName?: string;
  opportunity_id?: string;
}

/** Empty when the student has viewed another course since, or was faster than the course page. */
export function storedCourseFor({ courseId }: CourseQuery): StoredCourse {
  const course = local.readJson<StoredCourse>('courseData') ?? {};
  return courseId && courseId !== course.courseId ? {} : course;
}

/** A course's facts and intakes, and the application for one of them. */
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

  /** The course's facts as stored, else from the backend. If that fails, only the name in the query is known. */
  async course(query: CourseQuery): Promise<StoredCourse> {
    const stored = storedCourseFor(query);
    const { courseId, opportunity_id, courseName } = query;
    if (stored.courseTitle || !courseId) return stored;
    try {
      const request = componentRequest(COURSE_TITLE, { course_id: courseId, opportunity_id });
      const title = await this.microService.getComponentContent(request, 'detail-header/title');
      if (!title?.courseTitle) throw new ExpectedFailure('The response has no title');
      return { ...title, courseId, rank: title.theRanking, total_rank: title.the_total_ranking };
    } catch (error) {
      reportFailure('Loading the course', error);
      return { courseId, courseTitle: courseName };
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
