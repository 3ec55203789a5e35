import { inject, Injectable } from '@angular/core';
import { StudentDetails } from '@app/core/api/account/student-details';
import { ProfilePageService, type SamSectionWanted } from '@app/core/api/profile/profile-page.service';
import { answerOf } from '@app/core/base/http/answer-of';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import type {
  SamApplicationSubmission,
  SamFormSectionSummary,
  SamHistoryEntry,
  SamQuestion,
  SamQuestionOption,
  SamSectionsAnswer,
  SamSectionsForm,
  SamSubmitResponse,
} from '@wire/application';
import type { CamelIds } from '@wire/identity';
import type { SamSectionQuery } from './apply-navigation';
import { GROUP } from './groups';

const WEBSITE = 'Pathora app';
const LEAD_SECTION = 'Personal Details';

type Submission = Omit<SamApplicationSubmission, keyof CamelIds>;

const formOf = (answer: SamSectionsAnswer | null) =>
  answer && 'enquiryForm' in answer ? answer.enquiryForm : undefined;

const entryOf = ({ multiSecFlag, index, groupId }: SamSectionQuery) => ({
  addMultiSecFlag: multiSecFlag,
  index: index ?? (Number(groupId) === GROUP.englishTest ? '0' : ''),
});

/** The application's forms. One endpoint serves four kinds of response; an unexpected one gives undefined. */
@Injectable({ providedIn: 'root' })
export class ApplicationRequests {
  private readonly profilePageService = inject(ProfilePageService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly storage = inject(KeyValueStorage);
  /** Saving one form changes others too: the student's name is in several, and a new entry is in a list. */
  readonly record = inject(StudentDetails).record;

  async sections(): Promise<SamFormSectionSummary[] | undefined> {
    const { student_uuid, device_uuid } = this.getUDIDService.snakeIds();
    const formLocator = await this.locator('SAM-APP-');
    const query = { student_uuid, device_uuid, formLocator, score: '1', website: WEBSITE };
    return (await answerOf(this.profilePageService.createSamApplicationFillInForm(query)))?.samFormSections;
  }

  async entries(query: SamSectionQuery): Promise<SamHistoryEntry[] | undefined> {
    const answer = await this.ask(query, { addMultiSecFlag: 'Y' });
    return Array.isArray(answer) ? answer : undefined;
  }

  async form(query: SamSectionQuery): Promise<SamSectionsForm['enquiryForm'] | undefined> {
    return formOf(await this.ask(query, entryOf(query)));
  }

  /** The options of a MULTI_VALUE question for the country with the code `condition`. */
  async options(
    query: SamSectionQuery,
    { questionId, multiValueMapping }: SamQuestion,
    condition: string,
  ): Promise<SamQuestionOption[] | undefined> {
    const [first, ...rest] = multiValueMapping?.propertyMappings ?? [];
    const multiValue = {
      questionId: String(questionId),
      propertyMappings: [{ ...first, condition }, ...rest],
    };
    const answer = await this.ask(query, { ...entryOf(query), multiValue });
    return answer && 'multiValueMapping' in answer
      ? answer.multiValueMapping.propertyMappings[0]?.options
      : undefined;
  }

  async leadQuestions(
    userPreferences: SamSectionWanted['userPreferences'],
  ): Promise<SamQuestion[] | undefined> {
    const formLocator = await this.locator('SAM-');
    const wanted = { formLocator, sectionType: LEAD_SECTION, userPreferences, sectionId: '' };
    const form = formOf(await this.read(wanted));
    return form?.sections?.find(({ sectionName }) => sectionName === LEAD_SECTION)?.groups[0]?.questions;
  }

  async submit(submission: Submission): Promise<SamSubmitResponse['message'] | undefined> {
    const body = { ...this.getUDIDService.camelIds(), ...submission };
    const answer = await this.record.save(() => answerOf(this.profilePageService.submitSamApplication(body)));
    return answer?.message;
  }

  private async ask({ sectionId, sectionName }: SamSectionQuery, more: Partial<SamSectionWanted>) {
    const formLocator = await this.locator('SAM-APP-');
    const wanted = { website: WEBSITE, formLocator, sectionType: sectionName, sectionId, ...more };
    return this.read(wanted);
  }

  private read(wanted: SamSectionWanted): Promise<SamSectionsAnswer | null> {
    return this.record.read(() => answerOf(this.profilePageService.getsamApplication(wanted)));
  }

  private async locator(prefix: string): Promise<string> {
    return prefix + ((await this.storage.get('countryCode')) ?? '');
  }
}
