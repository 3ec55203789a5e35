import { Injectable } from '@angular/core';
import type {
  OnboardingQuestionsAnswer,
  OnboardingSearchAnswer,
  OnboardingSearchRequest,
} from '@wire/onboarding';
import type { Observable } from 'rxjs';
import { HttpBaseService } from '../../base/http/http-base.service';

interface OnBoardingQuestionsQuery {
  studentuuid: string | null;
  country: string | null;
  website: string;
  score: number;
  email: string | null;
  deviceuuid: string | null;
  cognitouuid: string | null;
}

@Injectable({ providedIn: 'root' })
export class OnBoardingService extends HttpBaseService {
  getOnBoardingQuestions(query: OnBoardingQuestionsQuery): Observable<OnboardingQuestionsAnswer> {
    return this.get(this.apiEndpoint.getOnBoardingQuestionsEndpoint(query), this.options);
  }

  /** Stores the student's preferences and, unless the request is only for that, recommends courses. */
  getOnBoardingSearchResults(request: OnboardingSearchRequest): Observable<OnboardingSearchAnswer> {
    return this.post(this.apiEndpoint.getOnBoardingSearchResults(), request, this.options);
  }
}
