/*
 * Fills two places in the header with parts from the layout: the title parts at once, the actions
 * as soon as the country flag is known. The title is mounted on creation, behind a placeholder. An
 * effect mounts the actions when the flag appears, whether it was there from the start or is
 * fetched here. If it is still missing after the request, a footer offers a retry, which runs the
 * same request again.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  type OnInit,
  signal,
  untracked,
  viewChild,
  ViewContainerRef,
} from '@angular/core';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UserFlags } from '@app/core/tracking/analytics/user-flags';
import { componentEntries, ModuleHost } from '@app/layout/module-host';
import { MicroComponentsService } from '@app/layout/registries/micro-components.service';
import { IonFooter } from '@ionic/angular/ion-footer';
import { PageSlotDirective } from '../pages/page-slots';
import { isActions, showsHeaderPart } from './header-parts';
import { TitlePlaceholderComponent } from './title/title-placeholder.component';

/** Creates the header parts that the layout lists and that this student gets. */
@Component({
  selector: 'app-header',
  imports: [IonFooter, LoadFailedComponent, PageSlotDirective, TitlePlaceholderComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <ng-container #title />
    @if (isLoadingParts()) {
      @let moduleType = componentData().moduleType;
      <app-title-placeholder [class.with-buttons]="moduleType === 'institution'" [moduleType]="moduleType" />
    }
    <ng-container #actions />
    @if (failed() && !hasFlags()) {
      <ng-template appPageSlot="footer">
        <ion-footer><app-load-failed brief (retried)="loadFlags()" /></ion-footer>
      </ng-template>
    }
  `,
  styles: `
    /* Without a title block the next widget must still clear the back button. */
    :host {
      display: block;
      min-height: var(--detail-bar-height);
    }
    /* An institution has a row of buttons under its title. */
    .with-buttons {
      display: block;
      padding-bottom: calc(52px + var(--uvo-space-4));
    }
    /* The title block brings its own placeholder, a moment before this one is removed. */
    app-title-placeholder:not(:only-child) {
      display: none;
    }
  `,
})
export class HeaderComponent implements OnInit {
  readonly componentData = input.required<ComponentData>();

  private readonly analytics = inject(AnalyticsService);
  private readonly flags = inject(UserFlags);
  private readonly microComponents = inject(MicroComponentsService);
  /**
   * Both containers stand outside the template's conditions, so the required queries find them as
   * soon as the view exists.
   */
  private readonly title = viewChild.required('title', { read: ViewContainerRef });
  private readonly actions = viewChild.required('actions', { read: ViewContainerRef });
  protected readonly isLoadingParts = signal(true);
  /**
   * A blank flag counts as missing. This stays true when the flag goes from 'Y' to 'N', so such a
   * change does not mount the actions again.
   */
  protected readonly hasFlags = computed(() => !isBlankOrNull(this.flags.samEnabledCountry()));
  protected readonly failed = signal(false);

  constructor() {
    // mount() reads the page data and the flag before its first wait. Without untracked() they
    // would become dependencies of the effect, and a change in either would mount the actions
    // again.
    effect(() => {
      if (this.hasFlags()) untracked(() => void this.mount(this.actions(), isActions));
    });
  }

  async ngOnInit(): Promise<void> {
    // Right after a sign-in they may still be missing.
    if (!this.hasFlags()) void this.loadFlags();
    // Does not wait for the flags, since title parts are admitted or refused without looking at
    // them.
    await this.mount(this.title(), (name) => !isActions(name));
    this.isLoadingParts.set(false);
  }

  protected async loadFlags(): Promise<void> {
    // Cleared first, so the retry footer disappears while the request runs.
    this.failed.set(false);
    await this.analytics.getFunctionalUserAttributes();
    // Can be true even after a successful request, which is why the template also checks
    // hasFlags(). A layout without actions sets it to false, as nothing would be missing on the
    // page.
    this.failed.set(this.componentData().moduleData.some((one) => isActions(one['component-name'])));
  }

  /**
   * Both mounts walk the same layout entries. isWanted splits them between the two containers, and
   * showsHeaderPart() then applies the rules for the page type and the student.
   */
  private async mount(container: ViewContainerRef, isWanted: (name: string) => boolean): Promise<void> {
    const data = this.componentData();
    const samEnabledCountry = this.flags.samEnabledCountry();
    const host = new ModuleHost(container);
    await host.mount(host.begin(), componentEntries(data), this.microComponents.getHeaderComponents(), {
      admit: (_, name) => isWanted(name) && showsHeaderPart(name, data.moduleType, samEnabledCountry),
    });
  }
}
