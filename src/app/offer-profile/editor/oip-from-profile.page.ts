/*
 * Hosts the profile's qualification editor and replaces the questionnaire with a thank-you screen
 * once the editor's success flag is set. Both views work on one editor, which is built from the
 * query parameters and also handles the closing of the page.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { paths } from '@app/core/base/routing/paths';
import { injectVisit } from '@app/offer-course/public/engine/visits';
import { QuestionnaireComponent } from '@app/offer-course/public/slides/questionnaire.component';
import { OipProfileUpdatedComponent } from './oip-profile-updated.component';
import { QualificationEditor } from './qualification-editor';

/** Edits one kind of answers from the profile: academic, English test or admission test. */
@Component({
  selector: 'app-oip-from-profile',
  imports: [OipProfileUpdatedComponent, QuestionnaireComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @let editor = visit();
    @if (editor.success_flag()) {
      <app-oip-success-from-profile (close)="editor.closepage()" />
    } @else {
      <app-questionnaire [engine]="editor" [canLeave]="true" />
    }
  `,
})
export class OipFromProfilePage {
  protected readonly visit = injectVisit(
    paths.qualificationEditor,
    (query) => new QualificationEditor(query),
  );
}
