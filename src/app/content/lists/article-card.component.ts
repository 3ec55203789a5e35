/*
 * Draws an article as a row with separate buttons for its title and for each of its topics. It
 * navigates nowhere itself: a tap on the title emits `opened`, a tap on a topic emits `topic`, and
 * the parent decides what follows. The title is rendered as HTML through the `safeHtml` pipe,
 * while topic names are plain text.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { SafeHtmlPipe } from '@app/core/base/labels/safe-html.pipe';
import { Picture } from '@app/ui/picture';
import type { GuidanceArticle } from '@wire/articles';

/** An article as a row of a list. Its topics are links too. */
@Component({
  selector: 'app-article-card',
  imports: [Picture, SafeHtmlPipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'uvo-card uvo-tile', '[id]': 'cardId()' },
  template: `
    <uvo-picture [id]="cardId() + '-img'" [src]="article().bannerImage" [name]="article().title" />
    <div class="uvo-tile-text">
      <h3 aria-level="2" [id]="cardId() + '-title'">
        <button type="button" class="uvo-tile-open" (click)="opened.emit()">
          <span [innerHTML]="article().title | safeHtml"></span>
        </button>
      </h3>
      <div class="topics">
        @for (name of article().topic; track $index) {
          <button
            type="button"
            class="uvo-tag uvo-tag-button"
            [id]="cardId() + $index + topicIdSuffix()"
            (click)="topic.emit(name)"
          >
            {{ name }}
          </button>
        }
      </div>
    </div>
  `,
  styles: `
    :host(.uvo-tile) {
      flex-direction: row;
      min-height: 110px;
    }
    uvo-picture {
      flex: none;
      position: relative;
      width: min(110px, 30%);
      aspect-ratio: auto;
      contain: size;
      pointer-events: none;
    }
    .uvo-tile-text {
      justify-content: center;
      min-width: 0;
      padding: var(--uvo-space-3);
    }
    .uvo-tile-open span {
      -webkit-line-clamp: 4;
    }
    .topics {
      display: flex;
      flex-wrap: wrap;
      gap: var(--uvo-space-2);
    }
  `,
})
export class ArticleCardComponent {
  readonly article = input.required<GuidanceArticle>();
  /**
   * Prefix of each id in the row, so it has to be unique on the page. With 'card' here and '-t' as
   * the topic suffix, the second topic button gets the id 'card1-t', because topics count from 0.
   */
  readonly cardId = input.required<string>();
  readonly topicIdSuffix = input('');
  readonly opened = output<void>();
  /**
   * Carries the tapped name just as it stands in the article's `topic`.
   */
  readonly topic = output<string>();
}
