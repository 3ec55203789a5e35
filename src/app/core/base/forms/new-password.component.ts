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
import { Icon } from '@app/ui/icon';
import { PasswordField } from '@app/ui/password-field';
import { checkmarkCircle, closeCircle, ellipseOutline } from 'ionicons/icons';
import { map, startWith, switchMap } from 'rxjs';
import { ValidService } from '../validation/valid.service';

const MIN_PASSWORD_LENGTH = 8;
export const MAX_PASSWORD_LENGTH = 99;

/** The validators of a new password. Call it in an injection context. */
export function newPasswordChecks(): ValidatorFn[] {
  const valid = inject(ValidService);
  return [
    Validators.required,
    Validators.minLength(MIN_PASSWORD_LENGTH),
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
  [`At least ${MIN_PASSWORD_LENGTH} characters`, 'required', 'minlength'],
];

const LOOKS = {
  met: { icon: checkmarkCircle, says: 'Done' },
  open: { icon: ellipseOutline, says: 'To do' },
  failed: { icon: closeCircle, says: 'Missing' },
};

/** A field for a new password. Once it has had focus, a list shows which rules are met so far. */
@Component({
  selector: 'app-new-password',
  imports: [ErrorLine, Icon, PasswordField],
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
            <uvo-icon [of]="looks[rule.state].icon" [label]="looks[rule.state].says" />
            {{ rule.text }}
          </li>
        }
        @if (forbidden()) {
          <li class="failed"><uvo-icon [of]="icons.closeCircle" />Character not allowed</li>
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
    uvo-icon {
      flex: none;
      font-size: 18px;
      color: var(--uvo-ink-3);
    }
    .met uvo-icon {
      color: var(--uvo-ok);
    }
    .failed,
    .failed uvo-icon {
      color: var(--uvo-bad);
    }
  `,
})
export class NewPasswordComponent {
  readonly control = input.required<FormControl<string>>();
  readonly label = input.required<string>();
  readonly enterkeyhint = input<'next' | 'go'>('go');
  /** The maximum length. */
  readonly limit = input<number | null>(null);
  /** The error shown when the form is submitted and the field never had focus. */
  readonly missing = input<string | null>(null);

  protected readonly looks = LOOKS;
  /** How often the field has received focus. */
  protected readonly visits = signal(0);
  /** Tabbing through the empty field once shows no error; leaving it a second time does. */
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
  protected readonly icons = { closeCircle };

  // The show-password button inside the field takes focus too.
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
