import { ChangeDetectionStrategy, Component, input, type OnInit } from '@angular/core';
import { type ComponentData, componentRequest } from '@app/core/api/component-data/component-data';
import { RichTextComponent } from '../ui/rich-text.component';
import { ArticleBody } from './article-body';

/**
 * The short form of an article. It has the same module name as `ArticleDetailComponent`, and shows something
 * only for a layout that lists its components as plain names instead of descriptors.
 */
@Component({
  selector: 'app-article-content',
  imports: [RichTextComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (article.topics().length) {
      <div class="topics">
        @for (topic of article.topics(); track $index) {
          <span class="uvo-tag">{{ topic }}</span>
        }
      </div>
    }
    @if (article.content()?.teaserContent; as teaser) {
      <app-rich-text class="teaser" [html]="teaser" />
    }
    @if (article.content()?.bodyContents?.[0]?.content; as firstBlock) {
      <app-rich-text [html]="firstBlock" />
    }
  `,
  styleUrl: './article.css',
})
export class ArticleContentComponent implements OnInit {
  readonly componentData = input.required<ComponentData>();

  protected readonly article = new ArticleBody(() => {
    const data = this.componentData();
    const request = { ...componentRequest(data, { article_id: data.code }), page_name: undefined };
    return { data, request, names: data.moduleData };
  });

  ngOnInit(): void {
    void this.article.load();
  }
}
