import { Injectable } from '@angular/core';
import { HttpBaseService } from '@app/core/base/http/http-base.service';
import type { OnboardingCoursesAnswer, OnboardingCoursesRequest } from '@wire/onboarding';
import type { Observable } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class OnboradingCoursesService extends HttpBaseService {
  /** One page of the courses that the backend recommends to the student. */
  getOnboardingCoursesList(request: OnboardingCoursesRequest): Observable<OnboardingCoursesAnswer | null> {
    return this.post(this.apiEndpoint.onboardingCoursesEndPoint(), request, this.options);
  }
}
