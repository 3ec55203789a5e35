import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { paths } from '@app/core/base/routing/paths';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UiUtilService } from '@app/core/ui-util.service';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { SearchBox } from '../box/search-box.component';
import { CategoryListComponent } from '../categories/category-list.component';
import { searchOpenedReport } from './reports';
import { SubjectSearchBox } from './subject-search-box';

/** The older search for a subject or an institution. Push and inbox messages lead here. */
@Component({
  selector: 'app-search',
  imports: [CategoryListComponent, IonButton, IonContent, IonHeader, SearchBox, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <ion-header>
      <app-search-box
        [state]="box.state"
        (back)="gotoHomePage()"
        (submitted)="box.keyboardSearch()"
        (picked)="box.open($event)"
      />
      <!-- In the header, because the suggestions hang below it. -->
      <ion-button
        class="uvo-secondary"
        expand="block"
        [disabled]="!box.canSearch()"
        (click)="box.searchTypedText()"
        >{{ 'searchPage.searchPageBtn' | translate }}</ion-button
      >
    </ion-header>
    <ion-content>
      @if (categories().length) {
        <app-category-list [componentData]="categories()" />
      }
    </ion-content>
  `,
  styles: `
    ion-content {
      --padding-bottom: var(--uvo-space-6);
    }
    ion-button {
      margin: 0 var(--uvo-gutter) var(--uvo-space-3);
    }
  `,
})
export class SearchPage {
  private readonly uiUtil = inject(UiUtilService);
  private readonly router = inject(Router);

  protected readonly box = new SubjectSearchBox('start', (commands) => void this.router.navigate(commands));
  protected readonly categories = signal<ComponentData[]>([]);

  constructor() {
    inject(AnalyticsService).track(searchOpenedReport());
  }

  async ionViewWillEnter(): Promise<void> {
    this.box.state.show('');
    this.uiUtil.setVisibleTabActive('search');
    const modules = await this.uiUtil.getModuleData('app-page-no-results', '', 'noSearchResults');
    this.categories.set(
      (modules ?? []).filter(({ moduleName }) => moduleName === 'app-module-categories-list'),
    );
  }

  ionViewWillLeave(): void {
    this.box.cancel();
  }

  protected gotoHomePage(): void {
    void this.router.navigateByUrl(paths.discover);
  }
}
