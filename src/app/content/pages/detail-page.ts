import { computed, DestroyRef, Directive, ElementRef, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { VisibilityService } from '@app/core/base/visibility/visibility.service';
import { isBack, isBackFromStatusPage } from '@app/core/base/page-visits/coming-back';
import { StepBack } from '@app/core/base/routing/step-back';
import { targetPath } from '@app/core/base/page-visits/watch-page';
import { UiUtilService } from '@app/core/ui-util.service';
import { ModuleHost } from '@app/layout/module-host';
import type { MicroComponentItem } from '@app/layout/registries/micro-component-item';
import { EMPTY, filter, type Subscription, switchMap, timer } from 'rxjs';
import { injectPageRoute } from '../page-route';
import { DetailFrameComponent } from './detail-frame.component';
import { ReadingPlace } from './reading-place';

export interface DetailPageSettings {
  pageKey: `app-page-${string}`;
  moduleType: string;
  /** The id of what the page shows. The title block has an element with the same id. */
  code: string;
  registry: MicroComponentItem[];
  toTopDelayMs: number;
}

/** A course, institution, article or subject guide page: the layout's widgets in an `<app-detail-frame>`. */
@Directive()
export abstract class DetailPage {
  protected abstract readonly settings: DetailPageSettings;

  protected readonly route = injectPageRoute();
  protected readonly uiUtil = inject(UiUtilService);
  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly visibility = inject(VisibilityService);
  private readonly stepBack = inject(StepBack);
  protected readonly router = inject(Router);
  private readonly destroyRef = inject(DestroyRef);

  private readonly frame = viewChild.required(DetailFrameComponent);
  private readonly host = computed(() => new ModuleHost(this.frame().container()));
  private readonly place = new ReadingPlace(
    this.element,
    () => this.frame().list().nativeElement,
    targetPath(this.router),
  );
  protected readonly showsToTop = signal(false);
  private titleWatch?: Subscription;
  private hasAllWidgets = false;

  constructor() {
    this.destroyRef.onDestroy(() => this.place.release());
    // The subject would otherwise keep the whole page in memory.
    this.destroyRef.onDestroy(() => {
      if (this.uiUtil.topScroll.value === this.frame().content()) this.uiUtil.topScroll.next('');
    });
  }

  /** Every return from another page rebuilds the widgets, so that they show what has changed there. */
  ionViewWillEnter(): void {
    const { slots } = this.frame();
    const wasCovered = isBackFromStatusPage(this.router);
    if (wasCovered && this.hasAllWidgets) return;
    if (!wasCovered) slots.startVisit();
    void this.build();
    void this.place.restore(this.frame().content(), isBack(this.router));
    this.watchTitle();
    this.uiUtil.topScroll.next(this.frame().content());
  }

  ionViewWillLeave(): void {
    this.place.remember();
  }

  protected backbtn(): void {
    this.stepBack.go();
  }

  protected async build(): Promise<void> {
    const { pageKey, code, moduleType, registry } = this.settings;
    const { lacksLayout } = this.frame();
    const modules = this.uiUtil.getModuleData(pageKey, code, moduleType);
    lacksLayout.set(false);
    this.hasAllWidgets = false;
    const path = targetPath(this.router);
    const hasLeft = () => targetPath(this.router) !== path;
    await this.host().renew(modules, registry, { hasLeft });
    lacksLayout.set(!(await modules));
    this.hasAllWidgets = !lacksLayout() && !hasLeft();
  }

  /** The to-top button shows while the title block is out of view. */
  private watchTitle(): void {
    const { code, toTopDelayMs } = this.settings;
    this.titleWatch?.unsubscribe();
    this.titleWatch = this.uiUtil.headerTitleLoading
      .pipe(
        filter(Boolean),
        switchMap(() => timer(toTopDelayMs)),
        switchMap(() => {
          const anchor = this.element.querySelector(`#${CSS.escape(code)}`);
          return anchor ? this.visibility.elementInSight(anchor) : EMPTY;
        }),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((inSight) => this.showsToTop.set(!inSight));
  }
}
