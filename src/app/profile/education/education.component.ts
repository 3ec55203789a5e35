import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { OipService } from '@app/core/api/offers/oip.service';
import { LatestResult } from '@app/core/base/async/latest-result';
import { Labels } from '@app/core/base/labels/labels';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { local } from '@app/core/base/storage/text-store';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import type { EducationCardAnswer } from '@wire/profile-cards';
import type { OipQualificationRecord } from '@wire/qualifications';
import { ProfileCard } from '../page/profile-card';
import { StoredPreferences } from '../preferences/stored-preferences';
import { ProfileRequests } from '../requests/profile-requests';
import { type ResultLine, ResultLines } from './result-lines';

const joined = (value: string | string[] | null | undefined): string => [value ?? []].flat().join(', ');

/** The student's highest qualification, and the way into the qualification editor. */
@Component({
  selector: 'app-education',
  imports: [ProfileCard, ResultLines, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <app-profile-card
      icon="schoolOutline"
      [state]="content.failed() ? 'failed' : !content.value() ? 'loading' : recorded() ? 'filled' : 'empty'"
      [heading]="recorded() ? qualificationType() : (content.value()?.title ?? '')"
      [addLabel]="'education.addEducation' | translate"
      [ids]="{
        heading: recorded() ? 'profile-qualification' : 'profile-subjectTitle',
        add: 'profile-addSubjectBtn',
        edit: 'profile-editSubjectBtn',
      }"
      (retried)="content.load()"
      (opened)="openOIPform()"
    >
      <app-result-lines [lines]="lines()" />
    </app-profile-card>
  `,
})
export class EducationComponent implements OnInit {
  readonly componentData = input.required<ComponentData>();

  private readonly requests = inject(ProfileRequests);
  private readonly preferences = inject(StoredPreferences);
  private readonly oipService = inject(OipService);
  private readonly labels = inject(Labels);

  private readonly studylevel = signal('');
  protected readonly content = new LatestResult('the qualification', () => this.getEducation());
  protected readonly recorded = computed(() => {
    const block = this.content.value()?.oipAcademicQualifications;
    return block && Object.keys(block).length ? block : null;
  });
  protected readonly qualificationType = computed(() => joined(this.recorded()?.qualificationType));
  protected readonly lines = computed(() => {
    const { majorSubjects, gradeDetails } = this.recorded() ?? {};
    const lines: ResultLine[] = [];
    // School leavers have no major subject, and A levels have a grade for each subject.
    if (!this.studylevel().includes('Under')) lines.push(this.line('subject', joined(majorSubjects)));
    if (this.qualificationType() !== 'A level')
      lines.push(this.line('grade', String(gradeDetails?.finalGradeAchieved ?? '')));
    return lines;
  });

  ngOnInit(): void {
    void this.preferences.studyLevel().then((level) => this.studylevel.set(level));
    void this.content.load();
  }

  protected openOIPform(): void {
    this.oipService.navigateToOip('ACADEMIC_EDUCATION', 'adcademicPausedQuestions');
  }

  private async getEducation(): Promise<Partial<EducationCardAnswer>> {
    const answer = await this.requests.card(this.componentData(), 'profile/education');

    // A record that was reset to its template gets its country back.
    const studyCountry = answer.oipAcademicQualifications?.studyCountry;
    const record = local.readJson<OipQualificationRecord>('formInpayjson');
    if (!isBlankOrNull(studyCountry) && record?.oipAcademicQualifications?.studyCountry === '') {
      record.oipAcademicQualifications.studyCountry = studyCountry;
      local.set('formInpayjson', JSON.stringify(record));
    }
    return answer;
  }

  private line(name: 'subject' | 'grade', value: string): ResultLine {
    return {
      label: this.labels.text(`education.${name}`),
      value: value || '-',
      labelId: `profile-${name}Label`,
      valueId: `profile-${name}`,
    };
  }
}
