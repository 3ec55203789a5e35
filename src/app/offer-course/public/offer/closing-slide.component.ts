import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { ExternalLinks } from '@app/core/base/links/external-links';
import { UtilityService } from '@app/core/utility.service';
import { ContactFieldComponent } from '../contact/contact-field.component';
import type { Slide } from '../engine/slide';
import { SlideHeadingDirective } from '../slides/slide-heading.directive';
import type { ClosingField } from './closing-fields';
import type { OfferFlow } from './offer-flow';

/** A page of the personal details, or the terms slide. */
@Component({
  selector: 'app-closing-slide',
  imports: [ContactFieldComponent, SlideHeadingDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (flow().headingOf(slide()); as heading) {
      <h1 appSlideHeading>{{ heading }}</h1>
    }
    @for (field of fields(); track field.name) {
      <app-contact-field [form]="flow().contact" [field]="field" (ionChange)="onChange(field)">
        @switch (field.accepts) {
          @case ('app') {
            Send your details to Uvo, please accept our
            <button type="button" class="uvo-link" (click)="utilityService.termsConditions()">Terms</button>
            and
            <button type="button" class="uvo-link" (click)="utilityService.privacyPolicy()">
              Privacy policy*
            </button>
          }
          @case ('institution') {
            Please accept the institution's
            <button type="button" class="uvo-link" (click)="openPrivacyPolicy(field.admissionsPolicyUrl)">
              admission policy
            </button>
            and
            <button type="button" class="uvo-link" (click)="openPrivacyPolicy(field.privacyPolicyUrl)">
              privacy policy*
            </button>
          }
          @default {
            {{ field.label }}
          }
        }
      </app-contact-field>
    }
  `,
  styleUrl: '../slides/slide.css',
})
export class ClosingSlideComponent {
  protected readonly utilityService = inject(UtilityService);
  private readonly externalLinks = inject(ExternalLinks);

  readonly flow = input.required<OfferFlow>();
  readonly slide = input.required<Slide>();

  protected readonly fields = computed(() => this.flow().fieldsOf(this.slide()));

  protected onChange({ kind }: ClosingField): void {
    if (kind === 'SELECT_BOX') this.flow().phNoUpdate();
  }

  protected openPrivacyPolicy(url: string | undefined): void {
    void this.externalLinks.open(url ?? '');
  }
}
