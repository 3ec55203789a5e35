/*
 * Loads the sections of a subject guide once the widget comes into sight and shows them as an
 * accordion. One signal holds the open section and another those whose full text was asked for;
 * both hold the loaded section objects themselves, so sections are compared by identity. Opening a
 * section and asking for its full text both end in the same engagement report.
 */
import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { type ComponentData, componentEntry } from '@app/core/api/component-data/component-data';
import { SafeHtmlPipe } from '@app/core/base/labels/safe-html.pipe';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UtilityService } from '@app/core/utility.service';
import { Icon } from '@app/ui/icon';
import type { SubjectSection } from '@wire/subject-guides';
import { chevronDown } from 'ionicons/icons';
import { PlaceholderComponent } from '../ui/placeholder.component';
import { RichTextComponent } from '../ui/rich-text.component';
import { WidgetContext } from '../widget-context';
import { guideReport } from './reports';

/** The sections of a subject guide; at most one is open. */
@Component({
  selector: 'app-subject-accordion',
  imports: [Icon, PlaceholderComponent, RichTextComponent, SafeHtmlPipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './subject-accordion.component.html',
  styleUrl: './subject-accordion.component.css',
})
export class SubjectAccordionComponent {
  readonly componentData = input.required<ComponentData>();

  private readonly context = new WidgetContext();
  private readonly analytics = inject(AnalyticsService);
  private readonly utilityService = inject(UtilityService);

  protected readonly sections = this.context.loadOnSight('guide sections', () =>
    this.getSubjectArticleData(),
  );
  protected readonly open = signal<SubjectSection | null>(null);
  /** Career sections start with three lines, until "Read more". */
  protected readonly read = signal<SubjectSection[]>([]);
  protected readonly icons = { chevronDown };

  /**
   * A tap on the open section closes it, and a tap on another one replaces it, so two are never
   * open together.
   */
  protected toggle(section: SubjectSection): void {
    this.open.update((open) => (open === section ? null : section));
    // Read after the update: null means that this tap closed the section, which is not reported.
    if (this.open()) this.reportTap(section);
  }

  protected goToTeaserContent(section: SubjectSection): void {
    // A new array is needed, as a signal does not notify its readers when the same array is
    // changed in place.
    this.read.update((read) => [...read, section]);
    this.reportTap(section);
  }

  /** Every tap on a section counts, also one on its text, unless it has closed the section. */
  protected reportTap({ subjectArticleId: articleId, title: articleTopic }: SubjectSection): void {
    const articleTitle = this.context.route.query.subArticleName;
    this.analytics.track(guideReport({ actionType: 'Engagement', articleId, articleTitle, articleTopic }));
  }

  /**
   * Each descriptor of the module names one section, and the first record of its entry is used. A
   * missing entry becomes an empty array, which flatMap drops, so the order of the descriptors is
   * kept without gaps. Sections without a title are left out.
   */
  private async getSubjectArticleData(): Promise<SubjectSection[]> {
    const data = this.componentData();
    const answer = await this.context.ask(await this.utilityService.payload(data));
    return data.moduleData
      .flatMap(
        (one) =>
          componentEntry(answer, data.moduleName, 'guide/section', one['component-name'])?.data?.[0] ?? [],
      )
      .filter(({ title }) => title);
  }
}
