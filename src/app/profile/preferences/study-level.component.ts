import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { Router } from '@angular/router';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { isBack } from '@app/core/base/page-visits/coming-back';
import { PreferenceCard } from './preference-card';
import { STUDY_LEVEL } from './preference-kinds';

@Component({
  selector: 'app-study-level',
  imports: [PreferenceCard],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '<app-preference-card [kind]="kind" [componentData]="componentData()" />',
})
export class StudyLevelComponent implements AfterViewInit {
  readonly componentData = input.required<ComponentData>();
  protected readonly kind = STUDY_LEVEL;

  private readonly router = inject(Router);
  private readonly card = viewChild.required(PreferenceCard);

  /** The alert about a course of another study level links straight to the editor. After Back, the link has done its work. */
  ngAfterViewInit(): void {
    const { openStudyLevel } = this.router.parseUrl(this.router.url).queryParams;
    if (openStudyLevel === 'true' && !isBack(this.router)) void this.card().showPopup();
  }
}
