import { inject, Injectable } from '@angular/core';
import { ProfilePageService } from '@app/core/api/profile/profile-page.service';
import { onSignOut } from '@app/core/base/event-bus/on-sign-out';
import { answerOf } from '@app/core/base/http/answer-of';
import { HttpBaseService } from '@app/core/base/http/http-base.service';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { session } from '@app/core/base/storage/text-store';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import type { CourseAvailability } from '@wire/application';

/** A course's intakes, and the application for one of them. */
@Injectable({ providedIn: 'root' })
export class CourseDetailService extends HttpBaseService {
  private readonly profilePageService = inject(ProfilePageService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly storage = inject(KeyValueStorage);

  /** Application ids by intake. The list of intakes can still allow a creation that has already happened. */
  private readonly created = new Map<string, string>();

  constructor() {
    super();
    onSignOut(() => this.created.clear());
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
    return Array.isArray(answer) ? answer : [];
  }

  /** Creates the intake's application, at most once. Undefined when the response has no id. */
  async createSamApplication(courseAvailabilityId: string, courseName: string): Promise<string | undefined> {
    if (!this.created.has(courseAvailabilityId)) {
      const answer = await answerOf(
        this.profilePageService.createSamApplication({
          ...this.getUDIDService.camelIds(),
          correlationId: session.get('correlation_id'),
          createSamAppDetails: { courseAvailabilityId, courseName, oipReferenceNumber: '' },
        }),
      );
      if (answer?.applicationId) this.created.set(courseAvailabilityId, answer.applicationId);
    }
    return this.created.get(courseAvailabilityId);
  }
}
