import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, type TemplateRef } from '@angular/core';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { Icon } from '@app/ui/icon';
import { MessageView } from '@app/ui/message-view';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { arrowBack, arrowForward, close } from 'ionicons/icons';
import type { OipQuestionEngine } from '../engine/question-engine';
import type { Slide } from '../engine/slide';
import { QuestionSlideComponent } from './question-slide.component';
import { TapPauseDirective } from './tap-pause.directive';

/** The frame of a questionnaire: header with progress, the slide in view, and the footer. Only that slide exists. */
@Component({
  selector: 'app-questionnaire',
  imports: [
    Icon,
    IonButton,
    IonButtons,
    IonContent,
    IonFooter,
    IonHeader,
    IonTitle,
    IonToolbar,
    MessageView,
    NgTemplateOutlet,
    QuestionSlideComponent,
    TapPauseDirective,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './questionnaire.component.html',
  styleUrl: './questionnaire.component.css',
})
export class QuestionnaireComponent {
  readonly engine = input.required<OipQuestionEngine>();
  /** Draws the slides that are the page's own: notice, terms and personal details. */
  readonly ownSlide = input<TemplateRef<{ $implicit: Slide }> | null>(null);
  readonly intakeNote = input<TemplateRef<unknown> | null>(null);
  /** Adds a button that leaves the page without asking or saving. */
  readonly canLeave = input(false);

  protected readonly inView = computed(() => [this.engine().slide() ?? []].flat());
  protected readonly percent = computed(() => Math.round(this.engine().progressBarValue() * 100));
  protected readonly icons = { arrowBack, arrowForward, close };
}
