import { inject, Injectable } from '@angular/core';
import {
  type ComponentData,
  componentEntry,
  wrapComponents,
} from '@app/core/api/component-data/component-data';
import { StudentDetails } from '@app/core/api/account/student-details';
import { HeaderRequest } from '@app/core/api/component-data/header-request';
import { MicroService } from '@app/core/api/component-data/micro.service';
import { OipService } from '@app/core/api/offers/oip.service';
import { ProfilePageService } from '@app/core/api/profile/profile-page.service';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { answerOf } from '@app/core/base/http/answer-of';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { UtilityService } from '@app/core/utility.service';
import { ExpectedFailure } from '@app/platform/expected-failure';
import type { OptionLists, StudentProfileUpdate } from '@wire/profile';
import type { EducationHistory } from '@wire/profile-cards';
import type { SnakeIds } from '@wire/identity';
import type { WidgetAnswerKey, WidgetAnswers } from '@wire/widget-answers';

export type ProfileChange = Omit<StudentProfileUpdate, keyof SnakeIds>;

/** What the profile asks of the backend. */
@Injectable({ providedIn: 'root' })
export class ProfileRequests {
  private readonly profilePageService = inject(ProfilePageService);
  private readonly microService = inject(MicroService);
  private readonly headerRequest = inject(HeaderRequest);
  private readonly oipService = inject(OipService);
  private readonly studentDetails = inject(StudentDetails);
  private readonly utilityService = inject(UtilityService);
  private readonly getUDIDService = inject(GetUDIDService);

  async headerTitle(): Promise<string | undefined> {
    const moduleData = [{ 'component-name': 'title' }];
    const header = { moduleName: 'app-module-header', moduleData, pageName: 'user-profile' };
    const request = await this.headerRequest.build(header);
    return (await this.microService.getComponentContent(request, 'profile/title'))?.title;
  }

  /** A card's content; an empty object when the response has none for it. */
  async card<Key extends WidgetAnswerKey>(
    data: ComponentData,
    key: Key,
  ): Promise<Partial<WidgetAnswers[Key]>> {
    const name = data.componentName?.['component-name'] ?? '';
    const request = await this.utilityService.payload(data);
    const answer = await this.studentDetails.record.read(() =>
      answerOf(this.microService.getMicroComponentData(request)),
    );
    if (!answer?.result) throw new ExpectedFailure('The response has no result');
    return componentEntry(answer, data.moduleName, key, name) ?? {};
  }

  async educationHistory({ moduleName, componentName }: ComponentData): Promise<EducationHistory> {
    const components = wrapComponents(moduleName, componentName ? [componentName] : []);
    const request = { ...this.getUDIDService.snakeIds(), ...components };
    const answer = await answerOf(this.profilePageService.getUserPofileDetails(request));
    const history = answer?.result?.[moduleName]?.['academic-education'];
    if (!history) throw new ExpectedFailure('The response has no education history');
    return history as EducationHistory;
  }

  async options(...options_list: (keyof OptionLists)[]): Promise<OptionLists> {
    const request = { ...this.getUDIDService.snakeIds(), options_list };
    return (await answerOf(this.profilePageService.getOptionsList(request)))?.result ?? {};
  }

  /** Stores the qualification answers for the offer forms; without any, the template. */
  async loadQualifications(): Promise<void> {
    try {
      this.utilityService.loadDefaultQualificationJson(await answerOf(this.oipService.getOipJson()));
    } catch (error) {
      reportFailure('Loading the qualifications', error);
      this.utilityService.loadDefaultQualificationJson({});
    }
  }

  /** Resolves with the backend's message. A refusal comes as HTTP 200 with another status in the body. */
  async save(change: ProfileChange): Promise<string> {
    const update = { ...this.getUDIDService.snakeIds(), ...change };
    const answer = await this.studentDetails.record.save(() =>
      answerOf(this.profilePageService.updateUserProfile(update)),
    );
    if (answer?.status !== 200) throw new ExpectedFailure('The backend refused the change');
    return answer.message;
  }
}
