/*
 * Lets the student cut out a part of an image in a modal. The cropper is rendered once the modal
 * has entered, reports when it is ready, and only then can the crop button be used. Cropping
 * happens on request, not on every move of the frame, because `autoCrop` is off. Each way out goes
 * through `closeWith`, whose argument tells the opener what happened.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { injectClose } from '@app/core/base/overlay/popups';
import { PopupHeader } from '@app/ui/popup-header';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { ImageCropperComponent } from 'ngx-image-cropper';
import { UPLOAD_SIZE } from '../files/image-sizes';

/** Closes with the cropped part as a PNG, or with "unsupported" for an image that it can't open. */
@Component({
  selector: 'app-crop-screen',
  imports: [ImageCropperComponent, IonButton, IonContent, IonFooter, PopupHeader, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <uvo-popup-header closeLabel="Close" [title]="'docEdit.crop' | translate" (closed)="closeWith()" />
    <ion-content [scrollY]="false">
      @if (isShown()) {
        <image-cropper
          class="uvo-cropper uxcam-occlude"
          format="png"
          cropperFrameAriaLabel="Crop frame"
          [imageFile]="file()"
          [autoCrop]="false"
          [maintainAspectRatio]="false"
          [resizeToWidth]="limit.width"
          [resizeToHeight]="limit.height"
          [onlyScaleDown]="true"
          (cropperReady)="onReady()"
          (loadImageFailed)="closeWith('unsupported')"
        />
      }
    </ion-content>
    <ion-footer class="uvo-actions">
      <ion-button class="uvo-secondary" (click)="closeWith()">{{
        'uploadPopup.cancelBtn' | translate
      }}</ion-button>
      <ion-button [disabled]="!isReady()" (click)="crop()">{{ 'docEdit.crop' | translate }}</ion-button>
    </ion-footer>
  `,
})
export class CropScreenComponent {
  readonly image = input.required<Blob>();
  /**
   * Three outcomes: a blob for a finished crop, 'unsupported' for a failure, and no argument if
   * the student cancels or uses the header's close button.
   */
  readonly closeWith = injectClose<Blob | 'unsupported'>();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly cropper = viewChild(ImageCropperComponent);
  /**
   * The cropper's `imageFile` input takes a `File`, so the blob is wrapped and its type carried
   * over. `computed` returns the same object until `image` changes; a new `File` on each change
   * detection would look like a new image and make the cropper load it again.
   */
  protected readonly file = computed(() => new File([this.image()], 'image', { type: this.image().type }));
  /**
   * Together with `onlyScaleDown` these are upper limits: a larger crop is reduced, and a smaller
   * one keeps its size.
   */
  protected readonly limit = UPLOAD_SIZE;
  protected readonly isShown = signal(false);
  /**
   * Stays false until the cropper has loaded the image and set up its frame, which keeps the crop
   * button disabled.
   */
  protected readonly isReady = signal(false);

  /** The cropper measures itself only once, so it waits until the modal has its final size. */
  ionViewDidEnter(): void {
    this.isShown.set(true);
  }

  /**
   * The attribute is set after the next render, when the frame's element is in the DOM. This runs
   * from an event and not in an injection context, so `afterNextRender` needs the injector passed
   * in.
   */
  protected onReady(): void {
    this.isReady.set(true);
    // The library labels its frame but gives it no role, without which screen readers ignore the label.
    afterNextRender(() => this.host.querySelector('.ngx-ic-cropper')?.setAttribute('role', 'group'), {
      injector: this.injector,
    });
  }

  protected readonly crop = oneAtATime(async () => {
    // No cropper or no blob in the result ends as 'unsupported', the same answer as for an image
    // that fails to load.
    const cropped = await this.cropper()?.crop('blob');
    await this.closeWith(cropped?.blob ?? 'unsupported');
  });
}
