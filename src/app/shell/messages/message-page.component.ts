import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  input,
  output,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { SafeHtmlPipe } from '@app/core/base/labels/safe-html.pipe';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { PopupHeader } from '@app/ui/popup-header';
import { IonContent } from '@ionic/angular/ion-content';

/**
 * Shows one message's HTML from the backend. It contains Ionic buttons and the classes of
 * `message-page.component.css`; the parent page handles taps on it.
 */
@Component({
  selector: 'app-message-page',
  imports: [IonContent, LoadFailedComponent, PopupHeader, SafeHtmlPipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  // Encapsulated styles would not reach HTML that is inserted at run time.
  encapsulation: ViewEncapsulation.None,
  host: { style: 'display: contents' },
  template: `
    <uvo-popup-header title="Your messages" icon="arrow-back" closeLabel="Back" (closed)="left.emit()" />
    <ion-content #page>
      @if (failed()) {
        <app-load-failed brief (retried)="retried.emit()" />
      }
      @if (waiting()) {
        <div class="uvo-card uvo-message" aria-hidden="true">
          <span class="uvo-bone uvo-message-title"></span>
          @for (line of [1, 2, 3, 4, 5, 6]; track line) {
            <span class="uvo-bone"></span>
          }
          <span class="uvo-bone uvo-message-title"></span>
          <span class="uvo-bone"></span>
        </div>
      }
      @if (content(); as html) {
        <article id="scrollTop" #message class="uvo-card uvo-message" [innerHTML]="html | safeHtml"></article>
      }
    </ion-content>
  `,
  styleUrl: './message-page.component.css',
})
export class MessagePageComponent {
  /** HTML. */
  readonly content = input.required<string>();
  /** Shows a skeleton. */
  readonly waiting = input.required<boolean>();
  /** Offers to try again, above the skeleton or the previous message. */
  readonly failed = input.required<boolean>();
  readonly retried = output<void>();
  readonly left = output<void>();

  private readonly page = viewChild.required<IonContent>('page');
  private readonly message = viewChild<ElementRef<HTMLElement>>('message');

  constructor() {
    afterRenderEffect(() => {
      if (this.content()) this.message()?.nativeElement.scrollIntoView();
    });
  }

  scrollToTop(): void {
    void this.page().scrollToTop();
  }
}

/** The id of the closest ancestor of the tap target that has one of these ids. */
export function idAt<Id extends string>(spot: Element, ids: readonly Id[]): Id | undefined {
  return ids.find((id) => spot.closest(`#${id}`));
}
