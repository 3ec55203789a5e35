import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { type FormControl, type ValidationErrors, type ValidatorFn, Validators } from '@angular/forms';
import { ErrorLine } from '@app/ui/error-line';
import { PasswordField } from '@app/ui/password-field';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmarkCircle, closeCircle, ellipseOutline } from 'ionicons/icons';
import { map, startWith, switchMap } from 'rxjs';
import { ValidService } from '../validation/valid.service';

/** What a new password has to fulfil. To be called where `inject` works. */
export function newPasswordChecks(): ValidatorFn[] {
  const valid = inject(ValidService);
  return [
    Validators.required,
    Validators.minLength(8),
    valid.hasNumbers,
    valid.hasLowerCase,
    valid.hasUpperCase,
    valid.validateNotAllowedSpChar,
    valid.cannotContainSpace,
    valid.unWantedSpecialCharacters,
  ];
}

/** Each rule with the errors that break it. */
const RULES: [text: string, ...errors: string[]][] = [
  ['One upper case letter', 'nouppercaseerror'],
  ['One lower case letter', 'nolowercaseerror'],
  ['One number', 'nonumbererror'],
  ['One special character', 'validSPChar'],
  ['At least 8 characters', 'required', 'minlength'],
];

const LOOKS = {
  met: { icon: 'checkmark-circle', says: 'Done' },
  open: { icon: 'ellipse-outline', says: 'To do' },
  failed: { icon: 'close-circle', says: 'Missing' },
};

/** A field for a new password. Once the student has been in it, a list says which rules the text fulfils so far. */
@Component({
  selector: 'app-new-password',
  imports: [ErrorLine, IonIcon, PasswordField],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(focusin)': 'enter($event)', '(focusout)': 'leave($event)' },
  template: `
    <uvo-password-field
      [control]="control()"
      [label]="label()"
      autocomplete="new-password"
      [enterkeyhint]="enterkeyhint()"
      [limit]="limit()"
      [wrong]="forbidden() || (!visits() && !!missing() && !judged().filled)"
    />
    @if (visits()) {
      <p>Your password must include</p>
      <ul aria-label="Your password must include">
        @for (rule of rules(); track rule.text) {
          <li [class]="rule.state">
            <ion-icon [name]="looks[rule.state].icon" role="img" [attr.aria-label]="looks[rule.state].says" />
            {{ rule.text }}
          </li>
        }
        @if (forbidden()) {
          <li class="failed"><ion-icon name="close-circle" aria-hidden="true" />Character not allowed</li>
        }
      </ul>
    } @else if (missing() && !judged().filled) {
      <uvo-error-line>{{ missing() }}</uvo-error-line>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    p {
      margin-top: var(--uvo-space-3);
      font: var(--uvo-text-small);
      font-weight: 600;
    }
    ul {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(10.5rem, 100%), 1fr));
      gap: var(--uvo-space-2) var(--uvo-space-1);
      margin: var(--uvo-space-2) 0 0;
      padding: 0;
      list-style: none;
      font: var(--uvo-text-small);
      color: var(--uvo-ink-2);
    }
    li {
      display: flex;
      gap: 6px;
    }
    ion-icon {
      flex: none;
      font-size: 18px;
      color: var(--uvo-ink-3);
    }
    .met ion-icon {
      color: var(--uvo-ok);
    }
    .failed,
    .failed ion-icon {
      color: var(--uvo-bad);
    }
  `,
})
export class NewPasswordComponent {
  readonly control = input.required<FormControl<string>>();
  readonly label = input.required<string>();
  readonly enterkeyhint = input<'next' | 'go'>('go');
  /** The most characters that the field takes. */
  readonly limit = input<number | null>(null);
  /** What to say to a student who sends the form off without having been in the field. */
  readonly missing = input<string | null>(null);

  protected readonly looks = LOOKS;
  /** How often the student has come into the field. */
  protected readonly visits = signal(0);
  /** Somebody who only passes through the empty field is not told off; who leaves it a second time is. */
  protected readonly leftTwice = signal(false);
  private readonly field = viewChild.required(PasswordField);
  protected readonly judged = toSignal(
    toObservable(this.control).pipe(
      switchMap((control) =>
        control.events.pipe(
          startWith(null),
          map(() => ({ errors: control.errors ?? {}, filled: Boolean(control.value) })),
        ),
      ),
    ),
    { initialValue: { errors: {} as ValidationErrors, filled: false } },
  );
  protected readonly forbidden = computed(() => 'invalidCharacters' in this.judged().errors);
  protected readonly rules = computed(() => {
    const { errors, filled } = this.judged();
    const missing = filled || this.leftTwice() ? 'failed' : 'open';
    return RULES.map(([text, ...breaks]) => {
      const state: keyof typeof LOOKS = breaks.some((error) => error in errors) ? missing : 'met';
      return { text, state };
    });
  });

  constructor() {
    addIcons({ checkmarkCircle, closeCircle, ellipseOutline });
  }

  // The eye in the field takes the focus too.
  protected enter({ target }: Event): void {
    if (target instanceof HTMLInputElement) this.visits.update((visits) => visits + 1);
  }

  protected leave({ target }: Event): void {
    if (target instanceof HTMLInputElement) this.leftTwice.set(this.visits() > 1);
  }

  focus(): Promise<void> {
    return this.field().focus();
  }
}
