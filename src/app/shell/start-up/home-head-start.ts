import { inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { HomeCourses } from '@app/layout/home/courses/home-courses';
import { filter, take } from 'rxjs';
import { isHome } from '../navigation/is-home';

/** Lets the home page's courses load while the page is still being built. */
@Injectable({ providedIn: 'root' })
export class HomeHeadStart {
  private readonly router = inject(Router);
  private readonly homeCourses = inject(HomeCourses);

  begin(): void {
    // The version check may have opened a status page.
    if (this.router.navigated || (location.pathname !== '/' && !isHome(location.pathname))) return;
    this.homeCourses.requestAhead();
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd && !isHome(event.urlAfterRedirects)),
        take(1),
      )
      .subscribe(() => this.homeCourses.dropAhead());
  }
}
