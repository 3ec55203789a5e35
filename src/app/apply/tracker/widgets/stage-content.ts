import { afterNextRender, DestroyRef, ElementRef, inject, type Signal, signal } from '@angular/core';
import { type ComponentData, componentRequest } from '@app/core/api/component-data/component-data';
import { MicroService } from '@app/core/api/component-data/micro.service';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { firstInSight, VisibilityService } from '@app/core/base/visibility/visibility.service';
import type { ComponentKeyAttributes } from '@wire/component-data';
import type { WidgetAnswerKey, WidgetAnswers } from '@wire/widget-answers';

interface Options {
  /** Doesn't wait until the widget is in sight. */
  atOnce?: boolean;
  attributes?(): Partial<ComponentKeyAttributes> | Promise<Partial<ComponentKeyAttributes>>;
}

/**
 * Loads a stage widget's content once, when the widget first comes into sight. The signal is undefined until then,
 * and null when there is no content or the request has failed.
 */
export function injectStageContent<Key extends WidgetAnswerKey>(
  componentData: Signal<ComponentData>,
  key: Key,
  { atOnce, attributes }: Options = {},
): Signal<WidgetAnswers[Key] | null | undefined> {
  const microService = inject(MicroService);
  const visibility = inject(VisibilityService);
  const element = inject<ElementRef<Element>>(ElementRef);
  const destroyRef = inject(DestroyRef);
  const content = signal<WidgetAnswers[Key] | null | undefined>(undefined);

  async function load(): Promise<void> {
    if (!atOnce) await firstInSight(element, visibility, destroyRef);
    try {
      const data = componentData();
      const request = componentRequest(
        { ...data, moduleData: data.componentName ? [data.componentName] : [] },
        { page_load: 'false', ...(await attributes?.()) },
      );
      content.set(
        (await microService.getComponentContent({ ...request, page_name: undefined }, key)) ?? null,
      );
    } catch (error) {
      reportFailure(`Loading ${key}`, error);
      content.set(null);
    }
  }

  afterNextRender(() => void load());
  return content;
}
