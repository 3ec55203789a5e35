import { inject, signal } from '@angular/core';
import { OipService } from '@app/core/api/offers/oip.service';
import { answerOf, RequestCancelled } from '@app/core/base/http/answer-of';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { hasUnsavedAnswers } from '@app/core/student/qualifications/qualification-record';
import type { OipShowFormRequest, OipShowFormResponse } from '@wire/offers';

export const WEBSITE = 'Pathora App';

type Common = 'student_uuid' | 'email' | 'website' | 'score' | 'geo_country_code';
export type FormRequest = Omit<OipShowFormRequest, Common>;

interface StudyLevel {
  /** "UG", "PG", the name of another level, or the empty string. */
  code: string;
  name: string;
  id: string;
}

/** Asks the backend for forms during one visit to a questionnaire, and knows what every request says of the student. */
export class FormRequests {
  private readonly oipService = inject(OipService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly storage = inject(KeyValueStorage);

  readonly level = signal<StudyLevel>({ code: '', name: '', id: '' });
  /** The country in which the phone is now. */
  readonly geoCountry = signal('');
  /** The visit has ended: nothing that arrives now may change the page. */
  isOver = false;
  /** The last form was requested before the backend had all answers of the phone's record. */
  isFormBehind = false;

  /** Pending while another page covers the questionnaire. */
  private inView = Promise.resolve();
  private uncover?: () => void;

  async readStudent(): Promise<void> {
    const level = (await this.storage.get('UserPreferences'))?.preferredStudyLevel?.[0];
    const name = level?.study_level_name ?? '';
    const code = name.includes('Under') ? 'UG' : name.includes('Post') ? 'PG' : name;
    this.level.set({ code, name, id: level?.study_level_id ?? '' });
    this.geoCountry.set((await this.storage.get('countryCode')) ?? '');
  }

  ids() {
    return this.getUDIDService.snakeIds();
  }

  /** Until `resume`, nothing follows from a response: it could open a popup or a page over the one in view. */
  pause(): void {
    if (!this.isOver && !this.uncover) this.inView = new Promise((resolve) => (this.uncover = resolve));
  }

  resume(): void {
    this.uncover?.();
    this.uncover = undefined;
  }

  /**
   * Waits for a result and for the student to be back in the questionnaire. Cancels whatever was to follow when the
   * visit has ended meanwhile.
   */
  async during<T>(work: Promise<T>): Promise<T> {
    await Promise.allSettled([work]);
    await this.inView;
    const result = await work;
    if (this.isOver) throw new RequestCancelled('The questionnaire was left');
    return result;
  }

  async showForm(request: FormRequest): Promise<OipShowFormResponse> {
    this.isFormBehind = hasUnsavedAnswers();
    return this.post({ ...this.ids(), ...request });
  }

  /** The backend spells two of the ids differently in this request. */
  subjectLists(request: FormRequest): Promise<OipShowFormResponse> {
    const { device_uuid: deviceUUID, cognito_uuid: congnitoUUID, ...ids } = this.ids();
    return this.post({ ...ids, deviceUUID, congnitoUUID, ...request });
  }

  private async post(request: FormRequest & Pick<OipShowFormRequest, 'student_uuid' | 'email'>) {
    const body = { ...request, website: WEBSITE, score: '1', geo_country_code: this.geoCountry() };
    return (await this.during(answerOf(this.oipService.getOipFormApi(body)))) ?? {};
  }
}
