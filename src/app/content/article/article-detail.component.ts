/*
 * Loads one article and shows its topics, teaser and blocks, with a player for each block that has
 * a usable video link. ArticleBody gets a function that builds the request, ngOnInit starts the
 * load, and the blocks signal is derived again whenever the loaded content changes. A tapped topic
 * leads to the list of articles on it, and stopVideo halts the players by sending a message into
 * their frames.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  type OnInit,
} from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { Router } from '@angular/router';
import { type ComponentData, componentRequest } from '@app/core/api/component-data/component-data';
import { SafeHtmlPipe } from '@app/core/base/labels/safe-html.pipe';
import { routeTo } from '@app/core/base/routing/paths';
import { ownIds } from '../page-route';
import { InSightDirective } from '../ui/in-sight.directive';
import { PlaceholderComponent } from '../ui/placeholder.component';
import { RichTextComponent } from '../ui/rich-text.component';
import { ArticleBody } from './article-body';
import { playerUrl } from './player-url';

/**
 * Sent as JSON text, not as an object. The player listens for it because playerUrl adds
 * enablejsapi=1 to its address.
 */
const STOP_COMMAND = JSON.stringify({ event: 'command', func: 'stopVideo', args: '' });

/** The topics, teaser and text of an article. */
@Component({
  selector: 'app-article-detail',
  imports: [InSightDirective, PlaceholderComponent, RichTextComponent, SafeHtmlPipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './article-detail.component.html',
  styleUrl: './article.css',
})
export class ArticleDetailComponent implements OnInit {
  readonly componentData = input.required<ComponentData>();

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly router = inject(Router);
  private readonly sanitizer = inject(DomSanitizer);

  /**
   * The input is read inside the function because a required input throws when it is read during
   * field initialisation.
   */
  protected readonly article = new ArticleBody(() => {
    const data = this.componentData();
    const names = data.moduleData.map((descriptor) => descriptor['component-name']);
    return { data, request: componentRequest(data, ownIds(data)), names };
  });
  /**
   * Computed, so each block keeps the same trusted URL object between checks; a new object would
   * set the frame's source again and restart the video.
   */
  protected readonly blocks = computed(() =>
    (this.article.content()?.bodyContents ?? []).map((block) => {
      // A link that is not a web address gives null, which stays null as the player.
      const url = playerUrl(block.videoUrl);
      return { ...block, player: url && this.sanitizer.bypassSecurityTrustResourceUrl(url) };
    }),
  );

  ngOnInit(): void {
    void this.article.load();
  }

  protected gotoTopicResult(topic: string): void {
    void this.router.navigate(routeTo.articlesOfTopic(topic));
  }

  protected stopVideo(): void {
    for (const frame of this.element.querySelectorAll('iframe'))
      frame.contentWindow?.postMessage(STOP_COMMAND, '*');
  }
}
