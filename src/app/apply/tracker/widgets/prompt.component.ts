/*
 * Shows a stage's hint and remembers its dismissal in the session store. The module name leads to
 * the stage, and the stage's flag to a key such as 'decisionClick'; a blank value there lets the
 * hint show. For one stage the button also opens the enquiry.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { Router, RouterLink } from '@angular/router';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { paths } from '@app/core/base/routing/paths';
import { session } from '@app/core/base/storage/text-store';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { noteEnquirySource, openEnquiry } from '@app/core/flows/verification/open-enquiry';
import { type StageFlag, stageOf } from '../stages';

/** A stage's hint. Once dismissed it stays away until the next app start or sign-out. */
@Component({
  selector: 'app-prompt',
  imports: [RouterLink, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (shownFor(); as stage) {
      <div>
        @if (stage.prompt; as label) {
          <p>{{ label | translate }}</p>
        } @else {
          <p>
            Like your favourite courses and institutions. Then
            <a
              id="enquiry-form-link"
              class="enquiry-form uvo-link"
              [routerLink]="enquiry"
              [queryParams]="{ pageType: 'progress_tracker' }"
              (click)="noteOrigin()"
              >contact your counsellor</a
            >
            once you’re ready to discuss your options.
          </p>
        }
        <button type="button" class="uvo-link" (click)="clickGotIt(stage.flag)">
          {{
            (startsEnquiry() ? 'applicationStatusPage.getStarted' : 'applicationStatusPage.gotIt') | translate
          }}
        </button>
      </div>
    }
  `,
  styleUrl: './prompt.component.css',
})
export class PromptComponent {
  readonly componentData = input.required<ComponentData>();

  private readonly router = inject(Router);

  protected readonly enquiry = paths.enquiry;
  /**
   * Linked and not computed, because clickGotIt also sets it. That direct set hides the hint at
   * once, while the stored key keeps it hidden when new component data makes this run again. A
   * module name outside STAGES gives undefined and shows nothing.
   */
  protected readonly shownFor = linkedSignal(() => {
    const stage = stageOf(this.componentData().moduleName);
    return stage && isBlankOrNull(session.get(`${stage.flag}Click`)) ? stage : undefined;
  });
  protected readonly startsEnquiry = computed(() => this.shownFor()?.flag === 'prepareApplication');

  /**
   * Runs on the same click as the link's own navigation and does not stop it.
   */
  protected noteOrigin(): void {
    noteEnquirySource('progress_tracker');
  }

  protected clickGotIt(flag: StageFlag): void {
    // Has to come before shownFor is cleared: startsEnquiry derives from it and would then be
    // false, so the enquiry would not open.
    if (this.startsEnquiry()) {
      const queryParams = { pageType: 'prepareYourApplicationProgressTracker' };
      void openEnquiry(this.router, 'progress_tracker', { queryParams });
    }
    session.set(`${flag}Click`, 'hide');
    this.shownFor.set(undefined);
  }
}
