import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { paths } from '@app/core/base/routing/paths';
import { openEnquiry } from '@app/core/flows/verification/open-enquiry';
import { SunObject } from '@app/ui/sun-object';

/** Shown when the matching has ended without a course. */
@Component({
  selector: 'app-no-match',
  imports: [SunObject, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <uvo-sun-object art="magnifier" />
    <h2>
      {{ 'oipDetailsFormFailure.institutionNoEligibilityRule' | translate }}
      <button type="button" class="uvo-link" (click)="navigateToEnquire()">
        {{ 'oipDetailsFormFailure.speaktocounsellor' | translate }}
      </button>
      {{ 'oipDetailsFormFailure.oipUnfortunateRule' | translate }}
    </h2>
    <p>
      {{ 'oipDetailsFormFailure.institutionNoEligibilityRule2' | translate }}
      <button type="button" class="uvo-link" (click)="navigateToCourse()">
        {{ 'oipDetailsFormFailure.useCourseSearch' | translate }}
      </button>
      {{ 'oipDetailsFormFailure.institutionNoEligibilityRule3' | translate }}
    </p>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--uvo-space-3);
      padding-top: var(--uvo-space-3);
    }
    uvo-sun-object {
      justify-self: center;
    }
    h2 {
      font: var(--uvo-text-card);
      text-wrap: pretty;
    }
    p {
      color: var(--uvo-ink-2);
    }
  `,
})
export class NoMatchComponent {
  private readonly router = inject(Router);

  protected navigateToEnquire(): void {
    const queryParams = { isTivrel: 'true', pageType: 'tivrel_unfortunate_page' };
    void openEnquiry(this.router, 'tivrel_no_course_available', { queryParams });
  }

  protected navigateToCourse(): void {
    void this.router.navigateByUrl(paths.courseList);
  }
}
