/*
 * Turns the intakes and countries held by the engine into id-and-text rows for the slide's
 * pickers. The engine and the slide come from the parent, and the class holds no answers of its
 * own. While the engine has no intake block or country question, the lists are empty.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { joined } from '@app/core/base/formats/joined';
import { OptionPicker } from '@app/core/base/forms/option-picker';
import { RadioRows } from '@app/ui/radio-rows';
import { SelectField } from '@app/ui/select-field';
import type { OipCourseAvailability } from '@wire/offers';
import { environment } from '@environments/environment';
import type { OipQuestionEngine } from '../engine/question-engine';
import type { Slide } from '../engine/slide';
import { idOf } from '../rules/question';
import { AnswerFieldComponent } from './answer-field.component';
import { SlideHeadingDirective } from './slide-heading.directive';

/** Testers need the availability id to find an intake's rules in the backend. */
const SHOWS_INTAKE_IDS = ['STAGE', 'DEV'].includes(environment.message);

/**
 * Duration joins the description in the main line, and the campus goes into the detail line.
 * Outside STAGE and DEV, `joined` is given false in place of the availability id.
 */
function intakeRow({
  courseAvailabilityId: id,
  intakeDetails,
  courseDetails,
  campusDetails,
}: OipCourseAvailability) {
  return {
    id,
    text: joined([intakeDetails?.description, courseDetails?.duration]),
    detail: joined([campusDetails?.campusName, SHOWS_INTAKE_IDS && id], ' - '),
  };
}

/** A slide with one question or pre-question. Projected content goes below the intakes. */
@Component({
  selector: 'app-question-slide',
  imports: [AnswerFieldComponent, OptionPicker, RadioRows, SelectField, SlideHeadingDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './question-slide.component.html',
  styleUrl: './slide.css',
})
export class QuestionSlideComponent {
  readonly engine = input.required<OipQuestionEngine>();
  readonly slide = input.required<Slide>();

  /**
   * Intakes without a description are dropped before the mapping, because their row would have no
   * name to choose by.
   */
  protected readonly intakes = computed(() =>
    (this.engine().pre.intakeBlock()?.courseAvailabilities ?? [])
      .filter(({ intakeDetails }) => intakeDetails?.description)
      .map(intakeRow),
  );

  /**
   * The id is the option's own code from `idOf`, so the description serves for display alone.
   */
  protected readonly countries = computed(() =>
    (this.engine().pre.countryQuestion()?.options ?? []).map((option) => ({
      id: idOf(option),
      text: option.option_desc,
    })),
  );
}
