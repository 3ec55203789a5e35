/*
 * Defines three widgets that load articles and show them as cards. Their templates test failure
 * first, then loading (an undefined value), and show nothing when the loaded content is null or
 * has no article. The cards are `StageArticleComponent`, which does the opening; the widgets
 * project the title into it and, in two of them, pass navigation extras.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { SafeHtmlPipe } from '@app/core/base/labels/safe-html.pipe';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { CardSkeletons } from '@app/courses/public/cards/card-skeletons';
import { SectionHeading } from '@app/ui/section-heading';
import { Slider } from '@app/ui/slider';
import { WaitingCard } from '@app/ui/waiting-card';
import { StageArticleComponent } from './stage-article.component';
import { injectStageContent } from './stage-content';

/**
 * The failure test comes first because a failed first load leaves the value undefined, which would
 * otherwise show the waiting card. An article whose imageUrl is missing or null renders nothing.
 * With replaceUrl the article takes the place of the current history entry, so going back does not
 * return to the page it was opened from.
 */
@Component({
  selector: 'app-content-item-large',
  imports: [LoadFailedComponent, SafeHtmlPipe, StageArticleComponent, WaitingCard],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @let article = content.value()?.contentItemLarge;
    @if (content.failed()) {
      <app-load-failed brief (retried)="content.load()" />
    } @else if (content.value() === undefined) {
      <div class="uvo-card uvo-tile large"><uvo-waiting-card /></div>
    } @else if (article && typeof article.imageUrl === 'string') {
      <app-stage-article
        class="large"
        [article]="article"
        [extras]="{ queryParams: { topic: article.topic }, replaceUrl: true }"
      >
        <span [innerHTML]="article.title | safeHtml"></span>
      </app-stage-article>
    }
  `,
  styleUrl: './article-widgets.css',
})
export class ContentItemLargeComponent {
  readonly componentData = input.required<ComponentData>();

  /**
   * Sets up the load, which starts when the widget first comes into sight. The failure box calls
   * load directly, past the check that the value is still missing.
   */
  protected readonly content = injectStageContent(this.componentData, 'content-item-large');
}

@Component({
  selector: 'app-content-item',
  imports: [CardSkeletons, LoadFailedComponent, SafeHtmlPipe, StageArticleComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (content.failed()) {
      <app-load-failed brief (retried)="content.load()" />
    } @else if (content.value() === undefined || content.value()?.contentItem?.length) {
      <div class="uvo-card-list">
        @for (article of content.value()?.contentItem; track $index) {
          <app-stage-article [article]="article" [extras]="{ queryParams: { topic: article.topic } }">
            <span [innerHTML]="article.title | safeHtml"></span>
            <p [innerHTML]="article.teaser | safeHtml"></p>
          </app-stage-article>
        } @empty {
          <app-card-skeletons [count]="3" />
        }
      </div>
    }
  `,
  styleUrl: './article-widgets.css',
})
export class ContentItemComponent {
  readonly componentData = input.required<ComponentData>();

  protected readonly content = injectStageContent(this.componentData, 'content-item');
}

/** The main article about the country that the student goes to, and related ones. */
@Component({
  selector: 'app-your-destination',
  imports: [LoadFailedComponent, SectionHeading, Slider, StageArticleComponent, TranslatePipe, WaitingCard],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (content.failed()) {
      <app-load-failed brief (retried)="content.load()" />
    } @else if (content.value() === undefined) {
      <uvo-section-heading />
      <div class="uvo-card uvo-tile large"><uvo-waiting-card /></div>
    } @else if (content.value()?.your_destination; as destination) {
      @if (content.value()?.tabDisplayName; as heading) {
        <uvo-section-heading [title]="heading" />
      }
      @if (destination.component_id_large; as article) {
        <app-stage-article class="large" [article]="article">
          <span>{{ article.title }}</span>
        </app-stage-article>
      }
      <uvo-slider>
        @for (article of destination.component_id; track $index) {
          <app-stage-article class="swiper-slide" [article]="article">
            <span class="uvo-tag">{{ 'applicationStatusPage.related' | translate }}</span>
            <span>{{ article.title }}</span>
          </app-stage-article>
        }
      </uvo-slider>
    }
  `,
  styleUrl: './article-widgets.css',
})
export class YourDestinationComponent {
  readonly componentData = input.required<ComponentData>();

  /**
   * Loads after the first render, in sight or not. Coming into sight still starts a load if the
   * value is missing, which covers an earlier failure.
   */
  protected readonly content = injectStageContent(this.componentData, 'your-destination-component', {
    atOnce: true,
  });
}
