import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { SunObject } from '@app/ui/sun-object';
import { SlideHeadingDirective } from '../slides/slide-heading.directive';

/** How a questionnaire has ended: a picture that grows in, a heading, and the paragraphs that are put into it. */
@Component({
  selector: 'app-outcome',
  imports: [SlideHeadingDirective, SunObject],
  changeDetection: ChangeDetectionStrategy.OnPush,
  // On a small screen the text scrolls, and it has no control through which a keyboard could reach it.
  host: { tabindex: '0' },
  template: `
    <uvo-sun-object [art]="art()" />
    <h1 appSlideHeading [attr.id]="headingId()">{{ heading() }}</h1>
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      justify-content: safe center;
      gap: var(--uvo-space-3);
      min-height: 100%;
      padding: var(--uvo-space-5) var(--uvo-gutter);
      color: var(--uvo-ink-2);
    }
    :host(.short),
    h1 {
      text-align: center;
    }
    h1 {
      font: var(--uvo-text-section);
    }
    uvo-sun-object {
      align-self: center;
      animation: grow-in var(--uvo-time-rise) var(--uvo-ease);
    }
    @keyframes grow-in {
      from {
        scale: 0;
      }
    }
  `,
})
export class OutcomeComponent {
  readonly art = input.required<string>();
  readonly heading = input.required<string>();
  readonly headingId = input<string>();
}
