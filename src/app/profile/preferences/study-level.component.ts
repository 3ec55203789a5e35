import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { PreferenceCard } from './preference-card';
import { STUDY_LEVEL } from './preference-kinds';

@Component({
  selector: 'app-study-level',
  imports: [PreferenceCard],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <app-preference-card #card [kind]="kind" [componentData]="componentData()" (loaded)="openIfAsked(card)" />
  `,
})
export class StudyLevelComponent {
  readonly componentData = input.required<ComponentData>();
  protected readonly kind = STUDY_LEVEL;

  private readonly router = inject(Router);

  /** The alert about a course of another study level links straight to the editor. */
  protected openIfAsked(card: PreferenceCard): void {
    const { openStudyLevel } = this.router.parseUrl(this.router.url).queryParams;
    if (openStudyLevel === 'true') void card.showPopup();
  }
}
