import { ChangeDetectionStrategy, Component, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { VisibilityService } from '@app/core/base/visibility/visibility.service';
import { RecordRequests } from '@app/core/student/qualifications/record-requests';
import { concat, filter, switchMap } from 'rxjs';
import { StoredPreferences } from '../preferences/stored-preferences';
import { SectionHost } from './section-host';

/**
 * Its cards are rebuilt whenever it becomes visible, so they show what the qualification editor has saved, and again once
 * a save that is still under way has ended.
 */
@Component({
  selector: 'app-your-education',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '<h2>Your education</h2><ng-container #cards />',
  styleUrl: './section-host.css',
})
export class YourEducationComponent extends SectionHost {
  private readonly preferences = inject(StoredPreferences);

  constructor() {
    super();
    const recordRequests = inject(RecordRequests);
    inject(VisibilityService)
      .elementInSight(inject<ElementRef<Element>>(ElementRef))
      .pipe(
        filter(Boolean),
        switchMap(() => concat([true], recordRequests.settled())),
        filter(Boolean),
        takeUntilDestroyed(),
      )
      .subscribe(() => void this.loadComponentStructure(this.cardsLeftOut()));
  }

  private async cardsLeftOut(): Promise<string[]> {
    return (await this.preferences.studyLevel()) === 'Undergraduate' ? ['admission-test'] : [];
  }
}
