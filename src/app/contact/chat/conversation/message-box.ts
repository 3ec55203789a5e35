import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  signal,
  untracked,
  type WritableSignal,
} from '@angular/core';
import { UnsentInput } from '@app/core/base/forms/unsent-input';
import { Icon } from '@app/ui/icon';
import { send } from 'ionicons/icons';

/** The input under a conversation. It holds the typed text itself, so typing never redraws the messages. */
@Component({
  selector: 'app-message-box',
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <input
      #box
      type="text"
      placeholder="Write a message"
      aria-label="Write a message"
      autocomplete="off"
      autocapitalize="sentences"
      [value]="text()"
      (input)="type(box.value)"
    />
    <!-- Taking the focus would close the keyboard after every message. -->
    <button
      type="button"
      aria-label="Send"
      [attr.aria-disabled]="!isReady()"
      (mousedown)="$event.preventDefault()"
      (click)="submit()"
    >
      <uvo-icon [of]="icon" />
    </button>
  `,
  styles: `
    :host(:not([hidden])) {
      display: flex;
      align-items: center;
      gap: var(--uvo-space-2);
    }
    input {
      flex: 1;
      min-width: 0;
      min-height: 48px;
      padding: 0 18px;
      border: 1.5px solid var(--uvo-line-strong);
      border-radius: var(--uvo-radius-full);
      font: var(--uvo-text-body);
      color: var(--uvo-ink);
      background: var(--uvo-surface);
    }
    input::placeholder {
      color: var(--uvo-ink-3);
    }
    input:focus {
      outline: 3px solid var(--uvo-blue-100);
      outline-offset: 0;
      border-color: var(--uvo-blue-600);
    }
    button {
      flex: none;
      display: grid;
      place-items: center;
      width: 48px;
      height: 48px;
      padding-inline-start: 3px;
      border-radius: 50%;
      font-size: 22px;
      color: var(--uvo-surface);
      background: var(--uvo-navy-900);
    }
    [aria-disabled='true'] {
      color: var(--uvo-ink-2);
      background: var(--uvo-line);
    }
  `,
})
export class MessageBox {
  /** Undefined until the first page of a new conversation is there. */
  readonly dialogId = input.required<string | undefined>();
  /** Until then, what is typed is kept for the ambassador. */
  readonly ambassadorId = input.required<string>();
  readonly enabled = input.required<boolean>();
  /** Resolves to false when the message did not go out. */
  readonly send = input.required<(text: string) => Promise<boolean>>();

  protected readonly icon = send;
  protected readonly text = computed(() => this.texts()()[0] ?? '');
  protected readonly isReady = computed(() => this.enabled() && this.text().trim() !== '');

  /** The text in the box, and failed messages that wait for it to be empty. */
  private readonly unsent = inject(UnsentInput).of<WritableSignal<string[]>>('chat');
  private readonly typedBefore = computed(() => this.textsOf(`ambassador ${this.ambassadorId()}`));
  private readonly texts = computed(() => {
    const dialogId = this.dialogId();
    return dialogId ? this.textsOf(dialogId) : this.typedBefore();
  });

  constructor() {
    effect(() => {
      const [texts, typedBefore] = [this.texts(), this.typedBefore()];
      if (texts === typedBefore) return;
      // A message that fails only now must not replace what the student is typing.
      const typed = untracked(typedBefore).filter(Boolean);
      if (!typed.length) return;
      typedBefore.set([]);
      texts.update((others) => [...typed, ...others]);
    });
  }

  protected type(text: string): void {
    this.texts().update(([, ...failed]) => [text, ...failed]);
  }

  protected async submit(): Promise<void> {
    if (!this.isReady()) return;
    const text = this.text().trim();
    this.texts().update(([, ...failed]) => failed);
    if (await this.send()(text)) return;
    this.texts().update(([typed = '', ...failed]) =>
      typed.trim() ? [typed, ...failed, text] : [...failed, text],
    );
  }

  private textsOf(conversation: string): WritableSignal<string[]> {
    const texts = this.unsent.get(conversation) ?? signal([]);
    this.unsent.set(conversation, texts);
    return texts;
  }
}
