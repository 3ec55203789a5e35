import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { ErrorLine } from '@app/ui/error-line';
import { Icon } from '@app/ui/icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { arrowBack, searchOutline } from 'ionicons/icons';
import type { ResultType } from '../omni/result-kinds';
import type { SearchBoxState } from './search-box-state';
import { SuggestionList } from './suggestion-list.component';
import type { Suggestion } from './suggestions';

/** The header of every search page: back button, search box, its messages, and the suggestions over the page. */
@Component({
  selector: 'app-search-box',
  imports: [ErrorLine, Icon, IonSpinner, SuggestionList, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(document:click)': 'onTap($event)' },
  templateUrl: './search-box.component.html',
  styleUrl: './search-box.component.css',
})
export class SearchBox {
  readonly state = input.required<SearchBoxState>();
  readonly back = output<void>();
  readonly blurred = output<void>();
  /** The keyboard's search key, with a string that can be searched for. */
  readonly submitted = output<void>();
  readonly picked = output<Suggestion>();
  readonly viewAll = output<ResultType>();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');
  protected readonly icons = { arrowBack, searchOutline };

  focus(): void {
    this.field().nativeElement.focus({ preventScroll: true });
  }

  protected submit(event: Event): void {
    event.preventDefault();
    if (!this.state().finishTyping()) return;
    this.finish();
    this.submitted.emit();
  }

  /** Closes the list and the phone's keyboard. */
  protected finish(): void {
    this.state().close();
    this.field().nativeElement.blur();
  }

  /** The list stays while the focus moves between the box and the suggestions. */
  protected onFocusOut({ relatedTarget }: FocusEvent, form: HTMLElement): void {
    if (form.contains(relatedTarget as Node | null)) return;
    this.state().blur();
    this.blurred.emit();
  }

  protected onTap({ target }: Event): void {
    if (!this.host.contains(target as Node | null)) this.state().hideList();
  }
}
