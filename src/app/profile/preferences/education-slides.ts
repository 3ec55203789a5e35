import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { Popups } from '@app/core/base/overlay/popups';
import { type Choice, ChipGroup } from '@app/ui/chip-group';
import { PopupHeader } from '@app/ui/popup-header';
import { SelectField } from '@app/ui/select-field';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonInput } from '@ionic/angular/ion-input';
import type { OptionLists } from '@wire/profile';

const choicesOf = <Field extends string>(list: Record<Field, string>[] | undefined, field: Field): Choice[] =>
  (list ?? []).map((item) => ({ id: item[field], text: item[field] }));

/** Three questions about the highest qualification. The backend has no operation for them yet, so SAVE sends nothing. */
@Component({
  selector: 'app-education-slides',
  imports: [ChipGroup, IonButton, IonContent, IonFooter, IonInput, PopupHeader, SelectField, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './education-slides.html',
})
export class EducationSlides {
  readonly optionsList = input.required<OptionLists>();

  protected readonly popups = inject(Popups);
  protected readonly slides = [0, 1, 2];
  protected readonly slide = signal(0);
  protected readonly choices = computed(() => {
    const { countriesList, studyLevelList, studyLevel2List, gradeList } = this.optionsList();
    return {
      country: choicesOf(countriesList, 'country'),
      degreeType: choicesOf(studyLevelList, 'study_levl'),
      accurateDegree: choicesOf(studyLevel2List, 'study_level'),
      grade: choicesOf(gradeList, 'grade'),
    };
  });

  protected readonly country = signal('');
  protected readonly degreeType = signal<readonly string[]>([]);
  protected readonly accurateDegree = signal<readonly string[]>([]);
  protected readonly grade = signal<readonly string[]>([]);
}
