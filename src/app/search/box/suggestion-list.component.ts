/*
 * Hands the sections that SearchBoxState built, together with the typed text, to its template, and
 * passes a picked suggestion or a result type up through its two outputs. It has no signals of its
 * own to keep in step: what it is given arrives through the inputs.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { BoldPipe } from '@app/core/base/labels/text-pipes';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { Icon } from '@app/ui/icon';
import { chevronForward } from 'ionicons/icons';
import type { ResultType } from '../omni/result-kinds';
import { KIND_LOOKS, type Suggestion, type SuggestionSection } from './suggestions';

@Component({
  selector: 'app-suggestion-list',
  imports: [BoldPipe, Icon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'region', 'aria-label': 'Suggestions' },
  templateUrl: './suggestion-list.component.html',
  styleUrl: './suggestion-list.component.css',
})
export class SuggestionList {
  readonly sections = input.required<SuggestionSection[]>();
  readonly typed = input.required<string>();
  /** Adds course counts and the "View all" links. */
  readonly isOmni = input(false);
  readonly picked = output<Suggestion>();
  readonly viewAll = output<ResultType>();

  /**
   * A template reaches only members of its class, so the imported table is exposed here.
   */
  protected readonly looks = KIND_LOOKS;
  protected readonly icons = { chevronForward };
}
