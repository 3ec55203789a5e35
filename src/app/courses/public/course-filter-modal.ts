import { inject, Injectable } from '@angular/core';
import { type InputsOf, Popups } from '@app/core/base/overlay/popups';
import type { CourseFilterSelection } from '@wire/course-filters';
import type { FiltersComponent } from '../filters/filters.component';

/**
 * A selection after Apply; "getComponentCall" when the student cleared the filters and closed the modal; null for any
 * other close by its icon.
 */
export type CourseFilterResult = CourseFilterSelection | 'getComponentCall' | null;

@Injectable({ providedIn: 'root' })
export class CourseFilterModal {
  private readonly popups = inject(Popups);

  /** Resolves undefined when Back, a lost network or a tap outside closed it. */
  async open(inputs: InputsOf<FiltersComponent>): Promise<CourseFilterResult | undefined> {
    const { FiltersComponent } = await import('../filters/filters.component');
    return this.popups.openModal(FiltersComponent, { label: 'Filters', inputs });
  }
}
