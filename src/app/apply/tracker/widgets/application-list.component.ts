/*
 * Presents a widget's applications from its inputs and loads nothing on its own initiative.
 * `applicationCardOf` turns the items into card texts, again whenever the items or the tones
 * change, and navigateToCourse hands the raw item to the shared navigation. The surrounding widget
 * owns the content and chooses which list of the answer is shown.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import type { LatestResult } from '@app/core/base/async/latest-result';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { UtilityService } from '@app/core/utility.service';
import { CardSkeletons } from '@app/courses/public/cards/card-skeletons';
import { Icon } from '@app/ui/icon';
import { InstitutionLogo } from '@app/ui/institution-logo';
import { SectionHeading } from '@app/ui/section-heading';
import type { ApplicationItem } from '@wire/tracker';
import { walletOutline } from 'ionicons/icons';
import { applicationCardOf, TONES } from './application-card';

/** A widget's applications as cards under a heading; each opens its course. */
@Component({
  selector: 'app-application-list',
  imports: [CardSkeletons, Icon, InstitutionLogo, LoadFailedComponent, SectionHeading, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './application-list.component.html',
  styleUrl: './application-list.component.css',
})
export class ApplicationListComponent {
  readonly componentData = input.required<ComponentData>();
  /**
   * Asks for no more than tabDisplayName, so that widgets with differently shaped answers can pass
   * their own content object.
   */
  readonly content = input.required<LatestResult<{ tabDisplayName?: string | null } | null>>();
  /** Undefined while loading. */
  readonly items = input.required<ApplicationItem[] | undefined>();
  readonly tones = input(TONES);
  readonly placeholders = input(1);

  private readonly utilityService = inject(UtilityService);

  /**
   * Undefined passes through, which keeps loading apart from an empty list. The item travels with
   * its texts because navigation needs the whole of it.
   */
  protected readonly cards = computed(() =>
    this.items()?.map((item) => ({ item, ...applicationCardOf(item, this.tones()) })),
  );
  protected readonly icons = { walletOutline };

  protected navigateToCourse(item: ApplicationItem): void {
    this.utilityService.commonNavigation(item, this.componentData());
  }
}
