import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { type Params, Router } from '@angular/router';
import { ExternalLinks } from '@app/core/base/links/external-links';
import { paths, routeTo } from '@app/core/base/routing/paths';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import type { ScholarshipTitle } from '@wire/scholarships';
import { ScholarshipInView } from './scholarship-in-view';

interface PageLink {
  text: string;
  commands: string[];
  queryParams?: Params;
}

const institutionLinks = ({ institution_id: id, institution_name: name }: ScholarshipTitle): PageLink[] => [
  { text: `View ${name} Page`, commands: routeTo.institution(id), queryParams: { institutionName: name } },
  { text: `View all courses at ${name}`, commands: routeTo.omniResults(id, name, 'institutionCourses') },
];

/** The body of the last folding section. */
@Component({
  selector: 'app-scholarship-links',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (scholarship.sections.moreInfo.value(); as info) {
      <p>
        For more information on this funding award you can visit
        @if (info.website_url; as url) {
          the <button type="button" class="uvo-link" (click)="onLinkClick(url)">{{ websiteText }}</button>
        } @else {
          institution website
        }
      </p>
    }
    @for (link of links(); track link.text) {
      <button type="button" class="uvo-link" (click)="follow(link)">{{ link.text }}</button>
    }
  `,
  styles: `
    :host {
      display: grid;
    }
    :host > button {
      min-height: 44px;
    }
  `,
})
export class ScholarshipLinksComponent {
  protected readonly scholarship = inject(ScholarshipInView);
  private readonly externalLinks = inject(ExternalLinks);
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);

  protected readonly websiteText = 'institution scholarship page';
  protected readonly links = computed<PageLink[]>(() => {
    const title = this.scholarship.title.value();
    return [
      ...(title?.institution_name ? institutionLinks(title) : []),
      { text: 'View all scholarship', commands: [paths.scholarships] },
    ];
  });

  protected onLinkClick(url: string): void {
    this.analytics.track(this.scholarship.reports().link(this.websiteText));
    void this.externalLinks.open(url);
  }

  protected follow({ text, commands, queryParams }: PageLink): void {
    this.analytics.track(this.scholarship.reports().link(text));
    void this.router.navigate(commands, { queryParams });
  }
}
