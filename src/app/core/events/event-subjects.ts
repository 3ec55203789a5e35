import { BehaviorSubject } from 'rxjs';

/**
 * How screens that do not know each other talk. Each subject keeps its last value and hands it to every new listener
 * at once; some listeners rely on that, so none of them may become a one-time event.
 */
export abstract class EventSubjects {
  /** true after a course was shortlisted and the hint about the Shortlist tab should show. */
  readonly shortListPopup = new BehaviorSubject(false);
  readonly shortListPopupFlag = this.shortListPopup.asObservable();

  /** The home page has learned whether the student's country has quick match; the value is in `oipCountryEnabled`. */
  readonly zipwayShowhide = new BehaviorSubject(false);

  /** true while an over-the-air update is fetched and applied. */
  readonly bgPushLoaderFlag = new BehaviorSubject(false);
}
