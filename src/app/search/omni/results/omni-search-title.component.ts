/*
 * Passes its component data on to the shared title component; with display: contents the host
 * makes no box, so the title joins the surrounding layout directly.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { TitleComponent } from '../../header/title.component';

@Component({
  selector: 'app-omni-search-title',
  imports: [TitleComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { style: 'display: contents' },
  template: `<app-title [componentData]="componentData()" />`,
})
export class OmniSearchTitleComponent {
  readonly componentData = input.required<ComponentData>();
}
