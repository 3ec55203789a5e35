import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { type ComponentData, componentRequest } from '@app/core/api/component-data/component-data';
import { MicroService } from '@app/core/api/component-data/micro.service';
import { Timer } from '@app/core/base/async/timer';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { EventSubjects } from '@app/core/base/event-bus/event-subjects';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { ExpectedFailure } from '@app/platform/expected-failure';
import type { FunctionalUserAttributes } from '@wire/user-flags';
import { afterAnswer, type RequestMode, startState } from './match-state';

/**
 * Follows the backend's matching for one list, which provides it. It stops with the list, but not behind another page: the
 * student returns to the matches that were found meanwhile.
 */
@Injectable()
export class MatchPoll {
  private readonly microService = inject(MicroService);
  private readonly storage = inject(KeyValueStorage);
  private readonly events = inject(EventSubjects);

  readonly state = signal(startState(''));
  readonly loadingMore = signal(false);
  /** The last request failed: nobody knows whether there are (more) matches. */
  readonly failed = signal<RequestMode | null>(null);

  private source?: { data: ComponentData; budget: number; intervalSeconds: number };
  private readonly timer = new Timer();
  private isStopped = false;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.stop());
  }

  /** The settings come as numbers or as strings. */
  start(data: ComponentData, settings: FunctionalUserAttributes): void {
    const budget = Number(settings.totalOipMatchApiTry);
    this.source = { data, budget, intervalSeconds: Number(settings.intervalTimer) };
    this.state.set(startState(String(settings.oipMatchMeInitialRecordsPerPage ?? '')));
    this.pollIn(Number(settings.initialWaitTime));
  }

  async seeMore(): Promise<void> {
    if (this.state().next !== 'seeMore') return;
    await this.loadMore();
  }

  async retry(): Promise<void> {
    const mode = this.failed();
    this.failed.set(null);
    if (mode === 'seeMore') return this.loadMore();
    this.state.update((state) => ({ ...state, isMatching: !state.courses.length }));
    if (mode) await this.getZipwayCoursesData(mode);
  }

  private async loadMore(): Promise<void> {
    this.loadingMore.set(true);
    await this.getZipwayCoursesData('seeMore');
    this.loadingMore.set(false);
  }

  private pollIn(seconds: number): void {
    if (this.isStopped) return;
    this.timer.start(() => void this.getZipwayCoursesData('initial'), seconds * 1000);
  }

  private stop(): void {
    this.isStopped = true;
    this.timer.cancel();
  }

  private async getZipwayCoursesData(mode: RequestMode): Promise<void> {
    if (!this.source) return;
    const { data, budget, intervalSeconds } = this.source;
    this.state.update((state) => ({ ...state, next: 'none' }));
    try {
      const request = componentRequest(data, {
        page_no: this.state().pageNumber,
        records_per_page: this.state().recordsPerPage,
        geo_country_code: await this.storage.get('countryCode'),
      });
      const name = data.moduleData[0]?.['component-name'];
      const answer = await this.microService.getComponentContent(request, 'matched-courses', name);
      if (this.isStopped) return;
      if (!answer?.isPaginationNeeded) throw new ExpectedFailure('The response has no matches');
      this.state.update((state) => afterAnswer(state, answer, mode, budget));
      this.events.zipwayCoursesLength.next(this.state().courses.length > 0);
      if (this.state().next === 'poll') this.pollIn(intervalSeconds);
    } catch (error) {
      reportFailure('Loading the matched courses', error);
      this.failed.set(mode);
      this.state.update((state) => ({ ...state, isMatching: false }));
    }
  }
}
