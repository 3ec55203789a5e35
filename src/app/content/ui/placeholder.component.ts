import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';

/** Stands in for a section until its content has arrived, and says so when it has failed to load. */
@Component({
  selector: 'app-placeholder',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LoadFailedComponent],
  host: { '[attr.aria-hidden]': '!failed() || null', '[class.failed]': 'failed()' },
  template: `
    @if (failed()) {
      <app-load-failed brief (retried)="retried.emit()" />
    } @else {
      @if (tabs()) {
        <div class="tabs">
          @for (tab of counted().tabs; track $index) {
            <span class="uvo-bone"></span>
          }
        </div>
      }
      @for (row of counted().rows; track $index) {
        <div class="row">
          @if (pictures()) {
            <span class="uvo-bone picture"></span>
          }
          <div class="lines">
            <span class="uvo-bone"></span>
            <span class="uvo-bone"></span>
            <span class="uvo-bone" style="width: 60%"></span>
          </div>
        </div>
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--uvo-space-5);
      padding-inline: var(--uvo-gutter);
    }
    :host(.failed) {
      padding: 0;
    }
    .tabs,
    .row {
      display: flex;
      align-items: center;
      gap: var(--uvo-space-4);
    }
    .tabs {
      height: 50px;
    }
    .tabs .uvo-bone {
      max-width: 30%;
      height: 20px;
    }
    .lines {
      flex: 1;
      display: grid;
      gap: var(--uvo-space-2);
    }
    .picture {
      width: 96px;
      height: 96px;
      border-radius: var(--uvo-radius-field);
    }
  `,
})
export class PlaceholderComponent {
  readonly tabs = input(0);
  readonly rows = input(3);
  readonly pictures = input(false);
  readonly failed = input(false);
  readonly retried = output<void>();

  protected readonly counted = computed(() => ({
    tabs: Array.from({ length: this.tabs() }),
    rows: Array.from({ length: this.rows() }),
  }));
}
