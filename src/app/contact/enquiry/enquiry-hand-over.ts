import { inject } from '@angular/core';
import { Router } from '@angular/router';
import type { CourseHandOver } from '@app/core/base/storage/course-hand-over';

/** The query of the enquiry form. */
export interface EnquiryFormQuery {
  /** Names the opener in the reports. */
  pageType?: string;
  /** "EmailMobile": the opener has just had the e-mail address verified. */
  MobileAlone?: string;
  btnType?: string;
  institutionId?: string;
  /** "true" when a push or inbox message has opened the form. */
  isInbox?: string;
}

/** The navigation state of both pages: the course that the enquiry is about, if any, and the chat to go on to. */
export interface EnquiryHandOver extends Partial<CourseHandOver> {
  btnType?: string;
  institutionId?: string;
}

/** The state of the navigation that is creating the page. Needs an injection context. */
export function injectHandOver(): EnquiryHandOver {
  const router = inject(Router);
  return (router.currentNavigation() ?? router.lastSuccessfulNavigation())?.extras.state ?? {};
}
