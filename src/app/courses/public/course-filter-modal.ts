import { inject, Injectable } from '@angular/core';
import { type InputsOf, Popups } from '@app/core/base/overlay/popups';
import type { CourseFilterResult, FiltersComponent } from '../filters/filters.component';

@Injectable({ providedIn: 'root' })
export class CourseFilterModal {
  private readonly popups = inject(Popups);

  /** Resolves undefined when Back, a lost network or a tap outside closed it. */
  async open(inputs: InputsOf<FiltersComponent>): Promise<CourseFilterResult | undefined> {
    const { FiltersComponent } = await import('../filters/filters.component');
    return this.popups.openModal(FiltersComponent, { label: 'Filters', inputs });
  }
}
