import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { Picture } from './picture';
import { WaitingCard } from './waiting-card';

export interface ArticleTileTexts {
  title: string;
  /** URL of its picture; without one a scene is drawn. */
  picture: string;
  topics?: string[] | null;
}

/** Picture card of an article, with tappable topics. Without an article it is a placeholder. */
@Component({
  selector: 'uvo-article-tile',
  imports: [Picture, WaitingCard],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'uvo-card uvo-tile' },
  template: `
    @if (article(); as article) {
      @let id = idPrefix() + '-article' + index();
      <uvo-picture [id]="id + '-img'" [src]="article.picture" [name]="article.title" />
      <div class="uvo-tile-text">
        <h3 [id]="id + '-title'">
          <button type="button" class="uvo-tile-open" (click)="opened.emit()">
            <span>{{ article.title }}</span>
          </button>
        </h3>
        <div class="topics">
          @for (name of article.topics; track $index) {
            <button
              type="button"
              [class.narrow]="$count > 1"
              class="uvo-tag uvo-tag-button"
              [id]="idPrefix() + '-articleTopic' + index() + $index"
              (click)="topic.emit(name)"
            >
              <span>{{ name }}</span>
            </button>
          }
        </div>
      </div>
    } @else {
      <uvo-waiting-card />
    }
  `,
  styles: `
    :host {
      --uvo-tile-width: min(13.25rem, var(--uvo-tile-max-width));
      --uvo-tile-text: calc(2 * 1.3 * 1.0625rem + 26px + 36px);
    }
    .topics {
      display: flex;
      flex-wrap: wrap;
      gap: var(--uvo-space-2);
    }
    .narrow {
      max-width: calc(50% - 4px);
    }
    .narrow span {
      max-width: 10ch;
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }
  `,
})
export class ArticleTile {
  readonly article = input<ArticleTileTexts>();
  readonly idPrefix = input('');
  readonly index = input(0);
  readonly opened = output<void>();
  /** One of the article's topics was tapped. */
  readonly topic = output<string>();
}
