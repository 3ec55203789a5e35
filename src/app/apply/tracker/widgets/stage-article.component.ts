import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { type NavigationExtras, Router } from '@angular/router';
import { routeTo } from '@app/core/base/routing/paths';
import { Picture } from '@app/ui/picture';
import type { StageArticle } from '@wire/tracker';

/**
 * A card that opens an article: a row with a thumbnail, or with the class "large" a picture over the full width. The
 * title comes as content, since some widgets get it as HTML and some as plain text.
 */
@Component({
  selector: 'app-stage-article',
  imports: [Picture],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'uvo-card uvo-tile' },
  template: `
    <uvo-picture [src]="article().imageUrl" [name]="article().title" />
    <div class="uvo-tile-text">
      <ng-content select=".uvo-tag" />
      <button
        type="button"
        class="uvo-tile-open"
        [attr.aria-label]="article().title ? null : 'Article'"
        (click)="open()"
      >
        <ng-content />
      </button>
      <ng-content select="p" />
    </div>
  `,
  styleUrl: './stage-article.component.css',
})
export class StageArticleComponent {
  readonly article = input.required<StageArticle>();
  readonly extras = input<NavigationExtras>();

  private readonly router = inject(Router);

  protected open(): void {
    const { uid } = this.article();
    if (uid) void this.router.navigate(routeTo.article(uid), this.extras());
  }
}
