import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  output,
  viewChildren,
} from '@angular/core';
import { checkmark, lockClosedOutline } from 'ionicons/icons';
import { Icon } from './icon';

export interface StageLabel {
  title: string;
  /** The id of the title's element. */
  id?: string;
  done?: boolean;
  /** Takes no taps. */
  locked?: boolean;
}

/** Numbered discs joined by a line, as tabs. The row scrolls sideways and keeps the selected stage in view. */
@Component({
  selector: 'uvo-stages',
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'tablist', '[attr.aria-label]': 'label()' },
  template: `
    @for (stage of stages(); track $index) {
      <button
        #button
        type="button"
        role="tab"
        [class.done]="stage.done"
        [attr.aria-selected]="$index === selected()"
        [disabled]="stage.locked"
        (click)="tapped.emit($index)"
      >
        <span class="disc" aria-hidden="true">
          @if ($index !== selected() && (stage.locked || stage.done)) {
            <uvo-icon [of]="stage.locked ? icons.lockClosedOutline : icons.checkmark" />
          } @else {
            {{ $index + 1 }}
          }
        </span>
        <span [attr.id]="stage.id">{{ stage.title }}</span>
      </button>
    }
  `,
  styleUrl: './stages.css',
})
export class Stages {
  readonly stages = input.required<readonly StageLabel[]>();
  readonly selected = input(0);
  /** Names the group for screen readers. */
  readonly label = input<string>();
  /** Every tap on an unlocked stage, also on the selected one. */
  readonly tapped = output<number>();

  private readonly buttons = viewChildren<ElementRef<HTMLElement>>('button');
  protected readonly icons = { checkmark, lockClosedOutline };

  constructor() {
    const row = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterRenderEffect(() => {
      const button = this.buttons()[this.selected()]?.nativeElement;
      if (button) row.scrollLeft = button.offsetLeft - (row.clientWidth - button.offsetWidth) / 2;
    });
  }
}
