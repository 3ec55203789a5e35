import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';
import { Router } from '@angular/router';
import { ChatEntry } from '@app/contact/public/chat-entry';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { P2pChatService } from '@app/core/api/chat/p2p-chat.service';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { local } from '@app/core/base/storage/text-store';
import { UiUtilService } from '@app/core/ui-util.service';
import { EnquiryGate } from '@app/core/flows/verification/enquiry-gate';
import { answerOf } from '@app/core/base/http/answer-of';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { paths } from '@app/core/base/routing/paths';
import { idle } from '@app/ui/idle';
import { SectionHeading } from '@app/ui/section-heading';
import { Slider } from '@app/ui/slider';
import type { MicroComponentDescriptor } from '@wire/component-data';
import { type Audience, iconKind, type Target, targetOf } from './icon-kinds';
import { ambassadorReport, iconReport, scholarshipReport } from './icon-reports';

/** Shortcuts to the other features. */
@Component({
  selector: 'app-icons',
  imports: [SectionHeading, Slider],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './icons.component.html',
  styleUrl: './icons.component.css',
})
export class IconsComponent implements OnInit {
  readonly componentData = input.required<ComponentData>();

  private readonly chat = inject(P2pChatService);
  private readonly chatEntry = inject(ChatEntry);
  private readonly analytics = inject(AnalyticsService);
  private readonly uiUtil = inject(UiUtilService);
  private readonly enquiryGate = inject(EnquiryGate);
  private readonly router = inject(Router);

  private readonly hasOrlixAppLead = signal(local.get('hasOrlixAppLead'));
  /**
   * Null until the backend responds. The icon's place is reserved until then, so that the other icons don't shift
   * during a tap.
   */
  private readonly ambassadorThere = signal<boolean | null>(null);

  /** A slow phone needs as long for an image as for a whole widget, so the page's text renders first. */
  protected readonly isCalm = signal(false);

  protected readonly icons = computed(() =>
    this.componentData()
      .moduleData.map((descriptor) => this.iconOf(descriptor))
      .filter(({ shows, waits }) => shows || waits),
  );

  async ngOnInit(): Promise<void> {
    await idle();
    this.isCalm.set(true);
    // Right after a sign-in the flag is still loading.
    void this.analytics
      .getFunctionalUserAttributes()
      .then(() => this.hasOrlixAppLead.set(local.get('hasOrlixAppLead')));
    const asks = this.componentData().moduleData.some((one) => one['display-name']?.includes('Ask a'));
    if (asks) this.ambassadorThere.set(await this.isAmbassadorThere());
  }

  protected async eventClick(name: string): Promise<void> {
    const target = targetOf(name);
    if (!name.includes('Ask a') && !name.includes('Scholarship')) this.analytics.track(iconReport(name));
    if (target) await this.open[target](name);
  }

  private readonly open: Record<Target, (name: string) => Promise<unknown>> = {
    events: () => this.router.navigateByUrl(paths.events),
    Institutions: () => this.router.navigate([paths.courseList], { queryParams: { param: 'homeIconClick' } }),
    'On-arrival': () => this.router.navigateByUrl(paths.rewards),
    counsellor: () =>
      this.enquiryGate.enter({ pageName: 'Home', fromPageName: 'from_home', pageType: 'icons' }),
    documents: () => this.uiUtil.navigateToProfilePage(),
    'Ask a': () => this.openChat(),
    Scholarship: (name) => {
      this.analytics.track(scholarshipReport(name));
      return this.router.navigateByUrl(paths.scholarships);
    },
  };

  private async openChat(): Promise<void> {
    const studyLevel = await this.chat.getStudyLevelPreference();
    this.analytics.track(ambassadorReport(studyLevel, await this.chat.getSubjectNamePreference()));
    await this.chatEntry.enter();
  }

  private iconOf(descriptor: MicroComponentDescriptor) {
    const name = descriptor['display-name'] ?? '';
    const { art, audiences } = iconKind(name);
    const isFor: Record<Audience, boolean | null> = {
      all: true,
      enquired: this.hasOrlixAppLead() === 'Y',
      'not enquired': this.hasOrlixAppLead() === 'N',
      'ambassador there': this.ambassadorThere(),
    };
    const shows = descriptor.value === 'Y' || audiences.some((audience) => isFor[audience]);
    const waits = !shows && audiences.some((audience) => isFor[audience] === null);
    return { name, art, shows, waits, isNew: name.includes('Ask a') };
  }

  private async isAmbassadorThere(): Promise<boolean> {
    try {
      const request = this.chat.getCommonPayload('get_all_ambassadors', { pageName: 'home' });
      const answer = await answerOf(this.chat.p2pChatWithAmbassadorApi(request));
      return answer?.isAmbassadorAvailable === 'yes';
    } catch (error) {
      reportFailure('Checking for ambassadors', error);
      return false;
    }
  }
}
