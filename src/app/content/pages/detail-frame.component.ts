import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
  ViewContainerRef,
} from '@angular/core';
import { ToTopIconComponent } from '@app/core/flows/to-top/to-top-icon.component';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { Glide } from '@app/ui/glide.directive';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { InSightDirective } from '../ui/in-sight.directive';
import { RoundButtonComponent } from '../ui/round-button.component';
import { PageSlots } from './page-slots';

/** What the detail pages draw around their widgets. Projected content joins the buttons at the top right. */
@Component({
  selector: 'app-detail-frame',
  imports: [
    Glide,
    InSightDirective,
    IonContent,
    IonHeader,
    LoadFailedComponent,
    NgTemplateOutlet,
    RoundButtonComponent,
    ToTopIconComponent,
  ],
  providers: [PageSlots],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="overlay">
      <ion-header class="bar" [class.uvo-flat]="isAtTop()">
        <app-round-button [attr.id]="backId()" icon="arrow-back" label="Back" (click)="back.emit()" />
        <span class="gap"></span>
        <ng-content />
        <ng-container *ngTemplateOutlet="slots.tools()[0] ?? null" />
      </ion-header>
    </div>
    <ion-content class="uvo-reading" [attr.id]="contentId()">
      <div class="top" (appInSight)="isAtTop.set($event)"></div>
      @if (lacksLayout()) {
        <app-load-failed (retried)="retried.emit()" />
      }
      <div #list class="uvo-widgets" uvoGlide><ng-container #widgets /></div>
      @if (showsToTop()) {
        <app-to-top-icon />
      }
    </ion-content>
    @for (footer of slots.footer(); track footer) {
      <ng-container *ngTemplateOutlet="footer" />
    }
  `,
  styleUrl: './detail-frame.component.css',
})
export class DetailFrameComponent {
  readonly showsToTop = input(false);
  readonly backId = input<string>();
  readonly contentId = input<string>();
  readonly back = output<void>();
  /** After a failure to load the page's layout. */
  readonly retried = output<void>();

  readonly container = viewChild.required('widgets', { read: ViewContainerRef });
  readonly list = viewChild.required<ElementRef<HTMLElement>>('list');
  readonly content = viewChild.required(IonContent);

  readonly lacksLayout = signal(false);

  readonly slots = inject(PageSlots);
  protected readonly isAtTop = signal(true);
}
