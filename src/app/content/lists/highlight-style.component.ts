/*
 * Fetches the best-matching courses on init and shows them as a slider of tiles. The template
 * tells three results apart: a list is drawn, null draws nothing, and undefined shows the
 * placeholder, which also offers the retry after a failure. Tapping a course stores its fee and
 * opens the course page, with the course and its list described in the query.
 */
import { ChangeDetectionStrategy, Component, inject, input, type OnInit } from '@angular/core';
import { Router } from '@angular/router';
import {
  type ComponentData,
  componentEntry,
  componentRequest,
} from '@app/core/api/component-data/component-data';
import { LatestResult } from '@app/core/base/async/latest-result';
import { feeText } from '@app/core/base/formats/fee-text';
import { joined } from '@app/core/base/formats/joined';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { routeTo } from '@app/core/base/routing/paths';
import { local } from '@app/core/base/storage/text-store';
import { InstitutionLogo } from '@app/ui/institution-logo';
import { SectionHeading } from '@app/ui/section-heading';
import { Slider } from '@app/ui/slider';
import type { BestMatchCourse, BestMatchList } from '@wire/detail-lists';
import { PlaceholderComponent } from '../ui/placeholder.component';
import { WidgetContext } from '../widget-context';

/** The courses that match the student best, on whichever page. */
@Component({
  selector: 'app-highlight-style',
  imports: [InstitutionLogo, PlaceholderComponent, SectionHeading, Slider, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (list.value(); as list) {
      <uvo-section-heading [title]="list.tabDisplayName" />
      <uvo-slider>
        @for (course of list.courses; track $index) {
          <div class="swiper-slide uvo-card uvo-tile">
            <div class="uvo-tile-text">
              <uvo-institution-logo [src]="course.institutionLogoUrl" [name]="course.institutionName" />
              <h3>
                <button type="button" class="uvo-tile-open" (click)="navigateToCourse(course, list)">
                  <span>{{ course.uvoCourseTitle }}</span>
                </button>
              </h3>
              <p class="uvo-fact">{{ course.institutionLocation }}</p>
              @if (course.cricosCourseCode; as code) {
                <p class="uvo-fact">{{ 'searchPage.cricosNumber' | translate }} {{ code }}</p>
              }
              @if (feeText(course.currency, course.courseFee); as fee) {
                <p class="uvo-fact">{{ fee }}</p>
              }
            </div>
          </div>
        }
      </uvo-slider>
    } @else if (list.value() === undefined) {
      <app-placeholder
        [tabs]="1"
        [rows]="2"
        [pictures]="true"
        [failed]="list.failed()"
        (retried)="list.load()"
      />
    }
  `,
  styles: `
    :host {
      --uvo-tile-width: min(14.75rem, var(--uvo-tile-max-width));
    }
    .swiper-slide {
      display: flex;
    }
  `,
})
export class HighlightStyleComponent implements OnInit {
  readonly componentData = input.required<ComponentData>();

  private readonly context = new WidgetContext();
  private readonly router = inject(Router);

  /** Null when there are none. */
  protected readonly list = new LatestResult('the best matches', () => this.bestMatchSearch());
  /**
   * Templates reach only members of the class, so the imported function needs a field to be
   * callable there.
   */
  protected readonly feeText = feeText;

  /**
   * The load can't start in the field initializer of `list`, because `bestMatchSearch` reads the
   * required input `componentData`, which isn't set until init.
   */
  ngOnInit(): void {
    void this.list.load();
  }

  protected navigateToCourse(course: BestMatchCourse, { listId, listTypeId }: BestMatchList): void {
    // Stored before the navigation starts, because the query parameters below don't carry the fee.
    local.set('courseFee', joined([course.cost, course.currency], ' '));
    // These names match fields of `CoursePageQuery`, through which widgets on a course page read
    // the query, so renaming one here leaves that field missing there. The two list ids come from
    // the list and not from the course.
    const queryParams = {
      listId,
      listTypeId,
      isShortList: course.isShortList ?? 'false',
      courseName: course.uvoCourseTitle,
      institutionName: course.institutionName,
      institutionId: course.uvoInstitutionId,
    };
    void this.router.navigate(routeTo.course(course), { queryParams });
  }

  /**
   * Asks for the module's first component alone and looks the answer up under that component's
   * name. The entry found is an array, of which the first list is used. A module without
   * components gives null and sends no request.
   */
  private async bestMatchSearch(): Promise<BestMatchList | null> {
    const data = this.componentData();
    const [first] = data.moduleData;
    if (!first) return null;
    const answer = await this.context.ask(componentRequest({ ...data, moduleData: [first] }));
    const list = componentEntry(
      answer,
      data.moduleName,
      'best-match-component',
      first['component-name'],
    )?.[0];
    // Absence becomes null because undefined would keep the placeholder on the page as if the list
    // were still loading. A list with zero courses gives null as well, so that no heading stands
    // above an empty slider.
    return list && list.courses?.length !== 0 ? list : null;
  }
}
