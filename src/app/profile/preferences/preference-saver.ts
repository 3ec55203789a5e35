import { inject, Injectable } from '@angular/core';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { EventSubjects } from '@app/core/base/event-bus/event-subjects';
import type { NoData } from '@app/core/base/event-bus/event-values';
import { Labels } from '@app/core/base/labels/labels';
import { Toasts } from '@app/core/base/overlay/toasts';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local, session } from '@app/core/base/storage/text-store';
import { qualificationTemplate, seededQualification } from '@app/core/student/qualifications/templates';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import type { UserPreferences } from '@wire/preferences';
import { type ProfileChange, ProfileRequests } from '../requests/profile-requests';
import { type PreferenceEntry, type PreferenceKind, STUDY_LEVEL } from './preference-kinds';
import { interestRecord, seedCountry } from './preference-rules';
import { StoredPreferences } from './stored-preferences';

const orNoData = <Entry>(list: Entry[]): Entry[] | [NoData] => (list.length ? list : [{ noData: true }]);

/** Saves one study preference and tells the cards. It goes on after the editor has closed. */
@Injectable({ providedIn: 'root' })
export class PreferenceSaver {
  private readonly requests = inject(ProfileRequests);
  private readonly preferences = inject(StoredPreferences);
  private readonly storage = inject(KeyValueStorage);
  private readonly analytics = inject(AnalyticsService);
  private readonly events = inject(EventSubjects);
  private readonly toasts = inject(Toasts);
  private readonly labels = inject(Labels);
  private readonly unsaved = new Map<PreferenceKind, PreferenceEntry[]>();

  /** The list that is being saved. An editor that opens meanwhile starts from it, or its own save would undo it. */
  listBeingSaved(kind: PreferenceKind): PreferenceEntry[] | undefined {
    return this.unsaved.get(kind);
  }

  /** Never rejects: after a failure everything stored is as it was, and the cards keep their lists. */
  async save(kind: PreferenceKind, entries: PreferenceEntry[]): Promise<void> {
    this.unsaved.set(kind, entries);
    await this.saveInTurn(kind, entries);
    if (this.unsaved.get(kind) === entries) this.unsaved.delete(kind);
  }

  private saveInTurn(kind: PreferenceKind, entries: PreferenceEntry[]): Promise<void> {
    return this.preferences.changes.run(async () => {
      const oldAnswers = local.get('formInpayjson');
      try {
        const sent = { ...(await this.preferences.readForSave()), [kind.stored]: entries };
        const restart = kind === STUDY_LEVEL ? await this.restartQualifications(sent) : {};
        const message = await this.send(kind, sent, restart);
        // Unsaved answers belonged to the previous level.
        if (kind === STUDY_LEVEL) local.remove('unsavedAnswers');
        await this.announce(sent, message);
      } catch (error) {
        reportFailure('Saving the study preferences', error);
        void this.toasts.show(this.labels.text('commonPage.wentWrong'));
        if (kind !== STUDY_LEVEL) return;
        // The empty template would otherwise overwrite the student's answers at the next save of a form.
        if (oldAnswers === null) local.remove('formInpayjson');
        else local.set('formInpayjson', oldAnswers);
      }
    });
  }

  /** The answers for one study level don't fit another: they start again from its template. */
  private async restartQualifications(sent: UserPreferences): Promise<ProfileChange> {
    const level = sent.preferredStudyLevel[0]?.study_level_name ?? '';
    const studyCountry = seedCountry(
      { code: local.get('preOipCountryCode'), name: local.get('preOipCountryName') },
      { code: await this.storage.get('countryCode'), name: await this.storage.get('siteId') },
    );
    local.set('formInpayjson', JSON.stringify(qualificationTemplate(level)));
    return {
      qualificationDetails: seededQualification(level, { id: local.get('student_uuid') ?? '', studyCountry }),
      correlation_id: session.get('correlation_id'),
    };
  }

  private send(kind: PreferenceKind, sent: UserPreferences, more: ProfileChange): Promise<string> {
    this.analytics.track({
      clickStream: [interestRecord(kind, sent), AnalyticsConstants.screen.profile, kind.eventType],
    });
    // The course list explains its recommendations again.
    session.set('Courses for you', 'show');
    const studyPlanDetail = {
      preferredStudyCountrySet: sent.preferredCountryCode,
      preferredStudySubjectSet: sent.subject,
      preferredStudyLevel: sent.preferredStudyLevel,
      studyPlanDate: sent.studyPlanDate,
    };
    return this.requests.save({ studyPlanDetail, ...more });
  }

  private async announce(saved: UserPreferences, message: string): Promise<void> {
    await this.preferences.keepSaved(saved);
    const [level] = saved.preferredStudyLevel;
    if (level) local.set('studyLevel', level.study_level_name);
    // The flags depend on the study level, which the request reads from the store.
    void this.analytics.refreshFlags();
    this.events.refreshCourseList.next(true);
    void this.toasts.show(message);
    this.events.userProfilePopUpCntryObj.next(orNoData(saved.preferredCountryCode));
    this.events.userProfilePopUpStdyObj.next(orNoData(saved.preferredStudyLevel));
    this.events.userProfilePopUpSubObj.next(orNoData(saved.subject));
    this.events.userProfilePopUpIntkYrObj.next(orNoData(saved.studyPlanDate));
  }
}
