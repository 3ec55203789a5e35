import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Shortlist } from '@app/core/api/courses/shortlist';
import { routeTo } from '@app/core/base/routing/paths';
import { CourseLinks } from '@app/core/flows/courses/course-links';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import type { CourseSummary, InstitutionListItem } from '@wire/courses';
import { OfferPreCheck } from '../offer-pre-check';
import type { OfferAction } from '../public/offer-rules';
import { CourseFeed } from './course-feed';
import * as reports from './reports';

/** What a tap on a card of the Courses tab does, in the list view and in the swipe view. */
@Injectable()
export class FeedActions {
  private readonly feed = inject(CourseFeed);
  private readonly shortlist = inject(Shortlist);
  private readonly links = inject(CourseLinks);
  private readonly preCheck = inject(OfferPreCheck);
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);

  async shortListCourse(course: CourseSummary): Promise<void> {
    const isOn = !this.shortlist.has(course);
    if (await this.shortlist.set(course, this.feed.listIds(), isOn))
      this.analytics.track(reports.shortlistChanged(course, isOn));
  }

  offerTapped(course: CourseSummary, action: OfferAction): void {
    if (action === 'view') return this.links.openOffer(course);
    void this.preCheck.preOipCheck({
      course,
      list: this.feed.listIds(),
      completionStatus: this.feed.completionStatus(),
      report: () =>
        this.analytics.track(reports.offerStarted(course, this.shortlist.has(course), action === 'check')),
    });
  }

  navigateToCoursePage(course: CourseSummary): void {
    const isRecent = this.feed.mode() === 'recentlyViewed';
    if (isRecent) this.analytics.track(reports.recentCourseOpened);
    this.links.openCourse(course, this.feed.listIds(), {
      previousPage: 'home',
      countryName: course.countryName,
      fromRecentlyviewed: isRecent ? 'Recently Viewed' : undefined,
    });
  }

  navigateToInstitutionPage(institution: InstitutionListItem): void {
    for (const event of reports.institutionOpened(institution)) this.analytics.track(event);
    const { uvoInstitutionId, institutionName } = institution;
    if (uvoInstitutionId)
      void this.router.navigate(routeTo.institution(uvoInstitutionId), { queryParams: { institutionName } });
  }
}
