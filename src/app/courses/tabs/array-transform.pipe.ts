import { Pipe, type PipeTransform } from '@angular/core';
import { RECENTLY_VIEWED_MODULE } from './tab-hosts';

/** Cuts the tabs of the recently viewed module to the number of courses shown. */
@Pipe({ name: 'arrayTransform' })
export class ArrayTransformPipe implements PipeTransform {
  transform<Tab extends { courses: unknown[] }>(tabs: Tab[], moduleName: string, limit: number): Tab[] {
    if (moduleName !== RECENTLY_VIEWED_MODULE) return tabs;
    return tabs.map((tab) => ({ ...tab, courses: tab.courses.slice(0, limit) }));
  }
}
