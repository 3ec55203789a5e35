import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { CourseListService } from '@app/core/api/courses/course-list.service';
import { Shortlist } from '@app/core/api/courses/shortlist';
import { MicroService } from '@app/core/api/component-data/micro.service';
import { Labels } from '@app/core/base/labels/labels';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { VisibilityService } from '@app/core/base/visibility/visibility.service';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { of } from 'rxjs';
import { CoursesComponent } from './courses.component';
import { GetLabelJsonConstantsService } from './get-label-json-constants.service';
import { RECENTLY_VIEWED_MODULE } from './tab-hosts';

async function render(moduleType: string, moduleName: string, count: number, isSaved = true) {
  const courses = Array.from({ length: count }, (_, index) => ({
    uvoCourseId: `C${index}`,
    uvoCourseTitle: 'LLB Law',
    isShortList: true,
  }));
  const answer = {
    result: { [moduleName]: { own: { tabDisplayName: 'Mine', listId: 'L4', listTypeId: '4', courses } } },
  };
  const isLiked = signal(true);
  TestBed.configureTestingModule({
    providers: [
      { provide: MicroService, useValue: { getMicroComponentData: () => of(answer) } },
      { provide: CourseListService, useValue: { getBestMatchIdList: () => of({}) } },
      {
        provide: GetLabelJsonConstantsService,
        useValue: { getJSON: async () => ({ RecentlyViewedInitialCount: '5' }) },
      },
      { provide: KeyValueStorage, useValue: { get: async () => null } },
      { provide: VisibilityService, useValue: { elementInSight: () => of(true) } },
      { provide: Shortlist, useValue: { has: isLiked, set: async () => isLiked.set(!isSaved) } },
      { provide: AnalyticsService, useValue: { track: vi.fn() } },
      { provide: Labels, useValue: { text: (key: string) => key } },
    ],
  });
  const fixture = TestBed.createComponent(CoursesComponent);
  fixture.componentRef.setInput('componentData', {
    moduleType,
    moduleName,
    moduleData: [{ 'component-name': 'own' }],
  });
  const element = fixture.nativeElement as HTMLElement;
  const cardCount = () => element.querySelectorAll('app-course-card').length;
  const tap = async (selector: string, label = '') => {
    [...element.querySelectorAll<HTMLElement>(selector)]
      .find((one) => one.textContent?.includes(label))
      ?.click();
    await new Promise((resolve) => setTimeout(resolve));
    await fixture.whenStable();
  };
  await vi.waitFor(() => expect(cardCount()).toBeGreaterThan(0));
  return { element, cardCount, tap };
}

it.each([
  ['no', true, 1],
  ['yes', true, 0],
  ['yes', false, 1],
])('in the tracker, "%s" to a removal (saved: %s) leaves %i cards', async (choice, isSaved, left) => {
  const { element, cardCount, tap } = await render('progressTracker', 'stage', 1, isSaved);
  await tap('uvo-heart-button button');
  expect(element.textContent).toContain('courseListPage.shortListRemoveMsg');
  await tap('ion-button', `courseListPage.${choice}`);
  expect(cardCount()).toBe(left);
  expect(element.textContent?.includes('courseListPage.seeRec')).toBe(left === 0);
});

it('shows twelve recently viewed courses as 5, 8, 11 and then 6', async () => {
  const { cardCount, tap } = await render('course', RECENTLY_VIEWED_MODULE, 12);
  const counts = [cardCount()];
  for (const label of ['seeMore', 'seeMore', 'seeLess']) {
    await tap('ion-button', label);
    counts.push(cardCount());
  }
  expect(counts).toEqual([5, 8, 11, 6]);
});
