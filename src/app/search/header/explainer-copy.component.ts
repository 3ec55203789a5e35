/*
 * Prints a translated sentence followed by the searched subject in quotation marks. The subject
 * isn't taken from the component data but from key-value storage, which answers asynchronously, so
 * the text is a signal that starts empty.
 */
import { ChangeDetectionStrategy, Component, inject, input, type OnInit, signal } from '@angular/core';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';

/** Says that nothing was found, and for what. */
@Component({
  selector: 'app-explainer-copy',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<p>{{ 'courseSearchresultPage.courseExplainer' | translate }} {{ explainerText() }}</p>`,
  styles: `
    p {
      padding: 0 var(--uvo-gutter) var(--uvo-space-3);
      overflow-wrap: anywhere;
      color: var(--uvo-ink-2);
    }
  `,
})
export class ExplainerCopyComponent implements OnInit {
  readonly componentData = input.required<ComponentData>();

  private readonly storage = inject(KeyValueStorage);
  protected readonly explainerText = signal('');

  async ngOnInit(): Promise<void> {
    // Read once on init. A stored Law gives "Law". with quotes and full stop, and a missing
    // subject leaves an empty pair of quotes.
    this.explainerText.set(`"${(await this.storage.get('subjectName')) ?? ''}".`);
  }
}
