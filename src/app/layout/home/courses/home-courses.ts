import { inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { type ComponentData, componentRequest } from '@app/core/api/component-data/component-data';
import { MicroService } from '@app/core/api/component-data/micro.service';
import { PageModules } from '@app/core/api/component-data/page-modules';
import { pathOf, paths } from '@app/core/base/routing/paths';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import type { KeyValues } from '@app/core/base/storage/keys';
import { allDestinations, intakeYear } from '@app/core/student/preferences/study-preferences';
import { UtilityService } from '@app/core/utility.service';
import { ExpectedFailure } from '@app/platform/expected-failure';
import type { CourseListTab } from '@wire/courses';
import { filter, take } from 'rxjs';

export interface HomeCoursesPage {
  tab: CourseListTab;
  /** The preferences that the courses were chosen for. */
  preferences: KeyValues['UserPreferences'] | null;
}

const COURSES_PER_PAGE = 4;

/** Requests the home page's course list. */
@Injectable({ providedIn: 'root' })
export class HomeCourses {
  private readonly microService = inject(MicroService);
  private readonly pageModules = inject(PageModules);
  private readonly utilityService = inject(UtilityService);
  private readonly storage = inject(KeyValueStorage);
  private readonly router = inject(Router);

  private ahead?: { response: Promise<HomeCoursesPage | undefined>; arrived?: HomeCoursesPage };
  private wasAsked = false;

  /**
   * Sends the widget's first request before the widget exists, so that the backend works on it while the phone builds
   * the tab bar and the page. The response is used once.
   */
  requestAhead(): void {
    if (this.wasAsked) return;
    const response = this.pageModules.getModuleData('app-page-home', '', 'homepage').then((modules) => {
      const module = modules?.find(({ moduleName }) => moduleName === 'app-module-courses');
      return module && this.request(module, 1);
    });
    const ahead: typeof this.ahead = { response };
    this.ahead = ahead;
    // The widget reports a failure.
    response.then((page) => (ahead.arrived = page)).catch(() => undefined);
    // A tapped message may open another page first. By the time the student comes home, the response is out of date.
    this.router.events
      .pipe(
        filter(
          (event) => event instanceof NavigationEnd && pathOf(event.urlAfterRedirects) !== paths.discover,
        ),
        take(1),
      )
      .subscribe(() => (this.ahead = undefined));
  }

  /** The early response if it is there already, so that the widget's first drawing has the courses in it. */
  takeArrived(): HomeCoursesPage | undefined {
    const page = this.ahead?.arrived;
    if (page) this.ahead = undefined;
    return page;
  }

  /** Rejects when the request fails or the response has no courses. */
  async load(module: ComponentData, pageNo: number): Promise<HomeCoursesPage> {
    const { ahead } = this;
    this.ahead = undefined;
    this.wasAsked = true;
    return (await ahead?.response) ?? this.request(module, pageNo);
  }

  private async request(module: ComponentData, pageNo: number): Promise<HomeCoursesPage> {
    const [preferences, { countryCode }] = await Promise.all([
      this.storage.get('UserPreferences'),
      this.utilityService.getGeoLocation(),
      this.utilityService.countryAndLocation(),
    ]);
    const { issuedCountry_id, issuedCountry_name } = this.utilityService.issuedCountry;
    const request = componentRequest(
      { ...module, pageName: 'home' },
      {
        page_no: String(pageNo),
        records_per_page: String(COURSES_PER_PAGE),
        destination: allDestinations(preferences),
        page_load: '',
        intake_year: intakeYear(preferences),
        website: 'Orlix App',
        score: '1',
        highestQualCountryCode: issuedCountry_id,
        highestQualCountryName: issuedCountry_name,
        geo_country_code: countryCode,
      },
    );
    const tab = (await this.microService.getComponentContent(request, 'dynamic-course-component'))?.[0];
    if (!tab?.courses) throw new ExpectedFailure('The response has no courses');
    return { tab, preferences };
  }
}
