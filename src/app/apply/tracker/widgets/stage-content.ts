import { afterNextRender, ElementRef, inject, type Signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { type ComponentData, componentRequest } from '@app/core/api/component-data/component-data';
import { MicroService } from '@app/core/api/component-data/micro.service';
import { LatestResult } from '@app/core/base/async/latest-result';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { VisibilityService } from '@app/core/base/visibility/visibility.service';
import type { ComponentKeyAttributes } from '@wire/component-data';
import type { WidgetAnswerKey, WidgetAnswers } from '@wire/widget-answers';
import { filter } from 'rxjs';

interface Options {
  /** Doesn't wait until the widget is in sight. */
  atOnce?: boolean;
  attributes?(): Partial<ComponentKeyAttributes> | Promise<Partial<ComponentKeyAttributes>>;
}

/** A stage widget's content; null when the backend has none for it. */
export type StageContent<Key extends WidgetAnswerKey> = LatestResult<WidgetAnswers[Key] | null>;

/**
 * Loads a stage widget's content once, when the widget first comes into sight. After a failure it is loaded again when
 * the widget comes back into sight, as by a tap on its stage.
 */
export function injectStageContent<Key extends WidgetAnswerKey>(
  componentData: Signal<ComponentData>,
  key: Key,
  { atOnce, attributes }: Options = {},
): StageContent<Key> {
  const microService = inject(MicroService);
  const inSight$ = inject(VisibilityService)
    .elementInSight(inject<ElementRef<Element>>(ElementRef))
    .pipe(filter(Boolean), takeUntilDestroyed());
  const content: StageContent<Key> = new LatestResult(key, async () => {
    const data = componentData();
    const request = componentRequest(
      { ...data, moduleData: data.componentName ? [data.componentName] : [] },
      { page_load: 'false', ...(await attributes?.()) },
    );
    return (await microService.getComponentContent({ ...request, page_name: undefined }, key)) ?? null;
  });
  const loadMissing = oneAtATime(async () => content.value() === undefined && content.load());
  afterNextRender(() => {
    if (atOnce) void loadMissing();
    inSight$.subscribe(() => void loadMissing());
  });
  return content;
}
