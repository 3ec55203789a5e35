import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { Routes } from '@angular/router';
import { local } from '@app/core/base/storage/text-store';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { AdjustService } from '@app/core/tracking/attribution/adjust.service';
import { MicroModulesService } from '@app/layout/registries/micro-modules.service';
import { RoundButtonComponent } from '../ui/round-button.component';
import { DetailFrameComponent } from './detail-frame.component';
import { DetailPage, type DetailPageSettings } from './detail-page';

@Component({
  selector: 'app-article-new',
  imports: [DetailFrameComponent, RoundButtonComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(click)': 'openLink($event)' },
  template: `
    <app-detail-frame
      backId="articleDetail-backButton"
      [showsToTop]="showsToTop()"
      (back)="backbtn()"
      (retried)="build()"
    >
      <app-round-button
        id="articleDetail-shareIcon"
        icon="share-social-outline"
        label="Share this article"
        (click)="shareArticle()"
      />
    </app-detail-frame>
  `,
})
export class ArticleDetailPage extends DetailPage {
  private readonly adjust = inject(AdjustService);

  protected readonly settings: DetailPageSettings = {
    pageKey: 'app-page-article-detail',
    moduleType: 'articleDetail',
    code: this.route.params.pageUid ?? '',
    registry: inject(MicroModulesService).getAllMicroModules(),
    toTopDelayMs: 1000,
  };

  constructor() {
    super();
    inject(AnalyticsService).screenView(AnalyticsConstants.screen.article);
    // A shared link that was waiting for sign-in has arrived.
    local.remove('adjustURL');
  }

  protected shareArticle(): void {
    void this.adjust.shareData({
      page: 'article',
      url: this.router.url,
      title: 'Useful study abroad article that I recommend',
      message: 'I thought you might like to read this article on Pathora! ',
      pageData: { articleId: this.settings.code, topic: this.route.query.topic },
    });
  }

  /** For links in headings and cards. The text blocks have already handled theirs. */
  protected openLink(click: Event): void {
    if (!click.defaultPrevented) void this.uiUtil.openingExternalLinks(click);
  }
}

export const ArticleDetailPageModule: Routes = [{ path: '', component: ArticleDetailPage }];
