import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  signal,
  viewChild,
  ViewContainerRef,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { type ComponentData, componentEntry } from '@app/core/api/component-data/component-data';
import { MicroService } from '@app/core/api/component-data/micro.service';
import { NewestOnly } from '@app/core/base/async/newest-only';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { answerOf } from '@app/core/base/http/answer-of';
import { isBackFromStatusPage } from '@app/core/base/page-visits/coming-back';
import { pathOf, paths } from '@app/core/base/routing/paths';
import { StepBack } from '@app/core/base/routing/step-back';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local } from '@app/core/base/storage/text-store';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { UiUtilService } from '@app/core/ui-util.service';
import { ModuleHost } from '@app/layout/module-host';
import { MicroModulesService } from '@app/layout/registries/micro-modules.service';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import type { MicroComponentRequest, MicroComponentResponse } from '@wire/component-data';
import { SearchBox } from '../box/search-box.component';
import type { Amenities, SearchFilterRecord } from '../filters/filter-choices';
import { currentSort, forgetStoredFilters } from '../filters/stored-filters';
import { ResultsBanner } from '../header/results-banner.component';
import { heroImageOf } from '../header/results-header';
import { ResultsSkeleton } from '../header/results-skeleton.component';
import { subjectCriteria, subjectRequest, type SubjectSearch } from './subject-request';
import { SubjectSearchBox } from './subject-search-box';

type FilterChange = Amenities & { sortValue?: string };

/** The courses of a subject, a free text or an institution. One request feeds all widgets of the layout. */
@Component({
  selector: 'app-search-results',
  imports: [IonContent, IonHeader, LoadFailedComponent, ResultsBanner, ResultsSkeleton, SearchBox],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <ion-header>
      <app-search-box
        [state]="box.state"
        (back)="back()"
        (submitted)="box.keyboardSearch()"
        (picked)="box.open($event)"
      />
    </ion-header>
    <ion-content>
      <app-results-banner [src]="heroImage()" [name]="search.subjectName" />
      @if (isLoading()) {
        <app-results-skeleton [rows]="6" />
      } @else if (hasFailed()) {
        <app-load-failed (retried)="getCoursesList(lastChange)" />
      }
      <div class="widgets"><ng-container #widgets /></div>
    </ion-content>
  `,
  styleUrl: '../header/results-page.css',
})
export class SearchResultsPage {
  private readonly uiUtil = inject(UiUtilService);
  private readonly microService = inject(MicroService);
  private readonly microModules = inject(MicroModulesService);
  private readonly storage = inject(KeyValueStorage);
  private readonly router = inject(Router);
  private readonly snapshot = inject(ActivatedRoute).snapshot;
  private readonly stepBack = inject(StepBack);

  private readonly container = viewChild.required('widgets', { read: ViewContainerRef });
  private readonly host = computed(() => new ModuleHost(this.container()));
  private readonly loads = new NewestOnly();
  /** Results pages further down the navigation stack get the filter bar's events too. */
  private isInView = false;

  protected readonly search: SubjectSearch = {
    subjectCode: this.snapshot.paramMap.get('subjectCode') ?? '',
    subjectName: this.snapshot.paramMap.get('subjectName') ?? '',
    isInstitution: this.snapshot.queryParamMap.get('isInstitution') === 'true',
  };
  protected readonly box = new SubjectSearchBox('results', (commands) => this.searchSubject(commands));
  protected readonly isLoading = signal(true);
  protected readonly hasFailed = signal(false);
  protected lastChange: FilterChange = {};
  protected readonly heroImage = signal<string | undefined>(undefined);

  constructor() {
    const { subjectCode, subjectName } = this.search;
    if (!subjectCode.includes('IID')) void this.storage.set('isSearchResults', { subjectCode, subjectName });
    this.uiUtil.filterPopUpUpdateData.pipe(takeUntilDestroyed()).subscribe((change) => {
      if (this.isInView && !isBlankOrNull(change) && !change.noData)
        void this.getCoursesList(change as FilterChange);
    });
  }

  ionViewWillEnter(): void {
    this.box.state.show(this.search.subjectName);
    this.uiUtil.setVisibleTabActive('search');
  }

  ionViewDidEnter(): void {
    this.isInView = true;
    if (!this.isLoading() && !this.hasFailed() && isBackFromStatusPage(this.router)) return;
    this.uiUtil.filterPopUpUpdateObj.next({ noData: true });
    void this.getCoursesList();
  }

  ionViewWillLeave(): void {
    this.isInView = false;
    this.loads.cancel();
    this.box.cancel();
  }

  protected async back(): Promise<void> {
    this.uiUtil.filterPopUpUpdateObj.next({ noData: true });
    forgetStoredFilters();
    await this.storage.remove('isSearchResults');
    if (this.search.isInstitution) this.stepBack.go();
    else await this.router.navigateByUrl(paths.subjectSearch);
  }

  /** The same search again stays on this page, which then has to load by itself. */
  private async searchSubject(commands: string[]): Promise<void> {
    forgetStoredFilters();
    const url = this.router.createUrlTree(commands);
    const isSameSearch = url.toString() === pathOf(this.router.url);
    await this.router.navigateByUrl(url, { replaceUrl: isSameSearch });
    if (isSameSearch) await this.getCoursesList();
  }

  protected async getCoursesList(change: FilterChange = {}): Promise<void> {
    const isNewest = this.loads.start();
    const build = this.host().begin();
    this.lastChange = change;
    this.isLoading.set(true);
    this.box.state.show(this.search.subjectName);

    const criteria = subjectCriteria(this.search, local.readJson<SearchFilterRecord>('filterObj'), change);
    const sort = change.sortValue ?? currentSort(this.router);
    const inPayLoad = subjectRequest(this.search, criteria, sort, await this.storage.get('UserPreferences'));
    const answer = await this.fetchResults(inPayLoad);
    if (!isNewest()) return;
    this.hasFailed.set(!answer);
    if (!answer) return this.isLoading.set(false);

    const headerApiResp = answer.result?.['app-module-header'];
    const courseListApiResp = componentEntry(answer, 'app-module-courses', 'dynamic-course-component');
    const extras: Record<string, Partial<ComponentData>> = {
      'app-module-header': { headerApiResp },
      'app-module-search-filter': {
        filterResponseCta: answer.result?.['app-module-search-filter'],
        inPayLoad,
      },
      'app-module-courses': { courseListApiResp, inPayLoad },
    };
    this.heroImage.set(heroImageOf({ headerApiResp }));
    const modules = await this.layoutFor(Boolean(courseListApiResp?.[0]?.courses?.length));
    await this.host().mount(build, modules ?? [], this.microModules.getSearchResultsModules(), {
      extend: (entry) => Object.assign(entry, extras[entry.moduleName]),
    });
    if (isNewest()) this.isLoading.set(false);
  }

  private async fetchResults(request: MicroComponentRequest): Promise<MicroComponentResponse | null> {
    try {
      return await answerOf(this.microService.getMicroComponentData(request));
    } catch (error) {
      reportFailure('Searching courses', error);
      return null;
    }
  }

  private async layoutFor(hasCourses: boolean): Promise<ComponentData[] | undefined> {
    if (hasCourses) return this.uiUtil.getModuleData('app-page-search-results', '', 'searchResults');
    await this.storage.set('subjectName', this.search.subjectName);
    return this.uiUtil.getModuleData('app-page-no-results', '', 'noSearchResults');
  }
}
