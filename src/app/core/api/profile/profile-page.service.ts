import { inject, Injectable } from '@angular/core';
import type {
  SamApplicationCreated,
  SamApplicationCreateRequest,
  SamApplicationSubmission,
  SamFormSectionsAnswer,
  SamSectionsAnswer,
  SamSectionsRequest,
  SamSubmitResponse,
} from '@wire/application';
import type { CamelIds } from '@wire/identity';
import type {
  OptionsListAnswer,
  OptionsListRequest,
  ProfileUpdateAnswer,
  StudentProfileUpdate,
  UserProfileAnswer,
  UserProfileRequest,
} from '@wire/profile';
import type { Observable } from 'rxjs';
import { HttpBaseService } from '../../base/http/http-base.service';
import { QueryString } from '../../base/http/query-string';
import { GetUDIDService } from '../../student/identity/get-udid.service';
import { RecordRequests } from '../../student/qualifications/record-requests';

interface FillInFormQuery {
  student_uuid: string | null;
  device_uuid: string | null;
  formLocator: string;
  score: string;
  website: string;
}

/** The request without the user's ids, which the service adds. */
export type SamSectionWanted = Omit<SamSectionsRequest, keyof CamelIds | 'score'>;

/** The student's profile, and the application that is filled in from it. */
@Injectable({ providedIn: 'root' })
export class ProfilePageService extends HttpBaseService {
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly recordRequests = inject(RecordRequests);

  getUserPofileDetails(request: UserProfileRequest): Observable<UserProfileAnswer> {
    return this.post(this.apiEndpoint.userProfileEndPoint(), request, this.options);
  }

  updateUserProfile(update: StudentProfileUpdate): Observable<ProfileUpdateAnswer> {
    const request = this.post<ProfileUpdateAnswer>(
      this.apiEndpoint.upDateUserProfileEndPoint(),
      update,
      this.options,
    );
    // Another study level starts the qualification record again.
    return update.qualificationDetails ? this.recordRequests.save(request) : request;
  }

  getOptionsList(request: OptionsListRequest): Observable<OptionsListAnswer> {
    return this.post(this.apiEndpoint.userProfileOptionsEndPoint(), request, this.options);
  }

  getsamApplication(wanted: SamSectionWanted): Observable<SamSectionsAnswer> {
    const request: SamSectionsRequest = { ...this.getUDIDService.camelIds(), score: '1', ...wanted };
    return this.post(this.apiEndpoint.getSamApplicationEndPoint(), request, this.options);
  }

  createSamApplication(request: SamApplicationCreateRequest): Observable<SamApplicationCreated> {
    return this.post(this.apiEndpoint.createSamApplicationEndPoint(), request, this.options);
  }

  submitSamApplication(submission: SamApplicationSubmission): Observable<SamSubmitResponse> {
    return this.post(this.apiEndpoint.submitSamApplicationEndPoint(), submission, this.options);
  }

  createSamApplicationFillInForm(query: FillInFormQuery): Observable<SamFormSectionsAnswer> {
    return this.get(this.apiEndpoint.createSamFillInApplicationFormEndPoint(query), this.options);
  }

  updateProfileAPI(body: unknown): Observable<unknown> {
    return this.post(this.apiEndpoint.postProfileEndpoint(), body, this.options);
  }

  userProfileDetails(
    accessToken: string,
    mobileID: string | null,
    login: string | null,
  ): Observable<unknown> {
    const query = new QueryString();
    query.push('access_token', accessToken);
    if (mobileID) query.push('mobileID', mobileID);
    if (login) query.push('login', login);
    return this.get(`${this.apiEndpoint.getprofileEndpoint({})}?${query}`, this.options);
  }
}
