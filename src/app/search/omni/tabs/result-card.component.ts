/*
 * Draws one search result with the card that fits its kind and opens the matching page on a tap.
 * Courses go through CourseLinks, which gets the course itself; the other kinds go through the
 * router, with a destination or an article route. Scholarships and subject guides are reported to
 * analytics first. The component keeps no state beyond its inputs.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { routeTo } from '@app/core/base/routing/paths';
import { CourseLinks } from '@app/core/flows/courses/course-links';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { CourseCard } from '@app/courses/public/cards/course-card';
import { InstitutionCard } from '@app/courses/public/cards/institution-card';
import { rankText } from '@app/courses/public/course-texts';
import { ArticleTile } from '@app/ui/article-tile';
import { ScholarshipTile, scholarshipTileOf } from '@app/ui/scholarship-tile';
import type { GuidanceArticle } from '@wire/articles';
import type { CourseSummary } from '@wire/courses';
import type { InstitutionResult, SubjectGuideResult } from '@wire/omni-results';
import { articleTileOf } from '../article-tile-of';
import { destinationOf } from '../destinations';
import { scholarshipCardReport, subjectGuideReport } from '../reports';
import type { ResultCard } from './result-cards';

/** One result of the omni search, which opens its own page. */
@Component({
  selector: 'app-result-card',
  imports: [ArticleTile, CourseCard, InstitutionCard, ScholarshipTile],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './result-card.component.html',
  styles: `
    .uvo-tile {
      --uvo-tile-width: 100%;
      --uvo-tile-text: 0;
    }
  `,
})
export class ResultCardComponent {
  /**
   * The kind and the item belong together, so checking the kind tells which fields the item has.
   */
  readonly card = input.required<ResultCard>();
  readonly index = input.required<number>();

  private readonly courseLinks = inject(CourseLinks);
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);

  /**
   * The keys mix lower and upper case, and a lookup has to match them exactly.
   */
  protected readonly courseIdSuffixes = {
    title: 'name',
    fee: 'fees',
    Scholarship: 'scholarship',
    Accommodation: 'accommodation',
    Internship: 'internship',
  };
  /**
   * A template can reach only members of its component, so the imported functions are made
   * available as fields.
   */
  protected readonly rankText = rankText;
  protected readonly articleTileOf = articleTileOf;
  protected readonly scholarshipTileOf = scholarshipTileOf;

  protected navigateToCoursePage(course: CourseSummary): void {
    // Tells the course page that the student came from the search, and the country of the course.
    const query = { previousPage: 'omni-search', countryName: course.countryName };
    // Both list ids are empty, as the course was opened from search results and not from a list.
    this.courseLinks.openCourse(course, { listId: '', listTypeId: '' }, query);
  }

  /**
   * Renames the backend's fields to the id and title that destinationOf takes for every kind.
   */
  protected navigateToInstitutePage({
    uvoInstitutionId: id,
    institutionName: title,
  }: InstitutionResult): void {
    void this.router.navigate(...destinationOf({ kind: 'institution', id, title }));
  }

  protected navigateToscholarshipPage(id: string): void {
    this.analytics.track(scholarshipCardReport(id));
    // Only the id is known here, so the title is left empty.
    void this.router.navigate(...destinationOf({ kind: 'scholarship', id, title: '' }));
  }

  protected navigateToGuidancePage({ articleId, topic }: GuidanceArticle): void {
    // Builds the route directly from the article id and passes the topic as a query parameter, as
    // the start page does.
    void this.router.navigate(routeTo.article(articleId), { queryParams: { topic } });
  }

  protected gotoTopicResult(topic: string): void {
    void this.router.navigate(routeTo.articlesOfTopic(topic));
  }

  protected goToSubjectGuide({ subjectArticleId: id, title, subjectArea }: SubjectGuideResult): void {
    this.analytics.track(subjectGuideReport(id, title));
    // The subject area goes along only for this kind; the other destinations built here have just
    // an id and a title.
    void this.router.navigate(...destinationOf({ kind: 'subject article', id, title, subjectArea }));
  }
}
