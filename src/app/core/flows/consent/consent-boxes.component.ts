import { ChangeDetectionStrategy, Component, computed, inject, input, model } from '@angular/core';
import { ErrorLine } from '@app/ui/error-line';
import { TranslatePipe } from '../../base/labels/translate.pipe';
import { type LegalTextKind, LegalTexts } from '../legal/legal-texts';

type BoxName = 'terms' | 'contact' | 'market' | 'pics';

/** The boxes that a student has ticked. */
type Consents = Record<BoxName, boolean>;

export const noConsents = (): Consents => ({ terms: false, contact: false, market: false, pics: false });

/** Whether all boxes that an account requires are ticked. */
export const isEnough = ({ terms, contact, pics }: Consents, picsNeeded: boolean): boolean =>
  terms && contact && (pics || !picsNeeded);

export const channels = (ticked: boolean) => (ticked ? 'Phone,Email' : 'no');

interface Box {
  /** Labels; one that opens a legal text is a link. */
  parts: { label: string; opens?: LegalTextKind }[];
  /** Shown while the box is needed and not ticked. */
  error?: string;
}

const BOXES: Record<BoxName, Box> = {
  terms: {
    parts: [
      { label: 'registerPage.iAgreeText1' },
      { label: 'registerPage.termsMsg2', opens: 'terms' },
      { label: 'registerPage.and' },
      { label: 'registerPage.termsMsg4', opens: 'privacy' },
    ],
    error: 'registerPage.acceptTermsCon',
  },
  contact: { parts: [{ label: 'registerPage.contactMeBy' }], error: 'registerPage.contactMeByError' },
  market: { parts: [{ label: 'registerPage.iAgree' }] },
  pics: {
    parts: [{ label: 'registerPage.picsHK' }, { label: 'registerPage.picsMsg2', opens: 'pics' }],
    error: 'registerPage.acceptPICSCon',
  },
};
const MARKET_HONG_KONG: Box = { parts: [{ label: 'registerPage.isHKText' }] };

/** What a student agrees to at a sign-up. */
@Component({
  selector: 'app-consent-boxes',
  imports: [ErrorLine, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @for (box of boxes(); track box.name) {
      @let missing = submitted() && box.error && !consents()[box.name];
      <div>
        <label class="uvo-check">
          <input
            type="checkbox"
            [checked]="consents()[box.name]"
            [attr.aria-invalid]="!!missing"
            (change)="tick(box.name, $event)"
          />
          <span>
            @for (part of box.parts; track part.label) {
              @if (part.opens; as kind) {
                <button type="button" class="uvo-link" (click)="legalTexts.open(kind)">
                  {{ part.label | translate }}
                </button>
              } @else {
                {{ part.label | translate }}
              }
            }
          </span>
        </label>
        @if (missing && box.error) {
          <uvo-error-line>{{ box.error | translate }}</uvo-error-line>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--uvo-space-2);
    }
    uvo-error-line {
      margin-top: 0;
    }
  `,
})
export class ConsentBoxesComponent {
  readonly countryCode = input<string | null>(null);
  /** The statement on personal information has to be agreed to as well. */
  readonly picsNeeded = input(false);
  readonly order = input<BoxName[]>(['terms', 'contact', 'market', 'pics']);
  /** Shows the error lines. */
  readonly submitted = input(false);
  readonly consents = model.required<Consents>();

  protected readonly legalTexts = inject(LegalTexts);
  protected readonly boxes = computed(() => {
    const inHongKong = this.countryCode() === 'HK';
    const shown = {
      terms: true,
      contact: true,
      market: !inHongKong || this.picsNeeded(),
      pics: this.picsNeeded(),
    };
    return this.order()
      .filter((name) => shown[name])
      .map((name) => ({ name, ...(name === 'market' && inHongKong ? MARKET_HONG_KONG : BOXES[name]) }));
  });

  protected tick(name: BoxName, { target }: Event): void {
    this.consents.update((consents) => ({ ...consents, [name]: (target as HTMLInputElement).checked }));
  }
}
