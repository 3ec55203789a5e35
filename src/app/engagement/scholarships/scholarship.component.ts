import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { paths } from '@app/core/base/routing/paths';
import { PopupHeader } from '@app/ui/popup-header';
import { ScholarshipListComponent } from './scholarship-list.component';

@Component({
  selector: 'app-scholarship',
  imports: [PopupHeader, ScholarshipListComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <uvo-popup-header title="Scholarships" icon="arrow-back" closeLabel="Back" (closed)="navigateTohome()" />
    <app-scholarship-list style="display: contents" />
  `,
})
export class ScholarshipComponent {
  /** Unused; the widget registry lists this component. */
  readonly componentData = input<ComponentData>();

  private readonly router = inject(Router);

  protected navigateTohome(): void {
    void this.router.navigateByUrl(paths.home);
  }
}
