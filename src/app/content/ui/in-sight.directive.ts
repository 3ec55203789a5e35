import { Directive, ElementRef, inject } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { VisibilityService } from '@app/core/base/visibility/visibility.service';

/** Emits whether its element is in view: at the start, and at each change. */
@Directive({ selector: '[appInSight]' })
export class InSightDirective {
  readonly appInSight = outputFromObservable(
    inject(VisibilityService).elementInSight(inject<ElementRef<HTMLElement>>(ElementRef)),
  );
}
