import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  type OnDestroy,
  signal,
  viewChild,
} from '@angular/core';
import { Router } from '@angular/router';
import { P2pChatService } from '@app/core/api/chat/p2p-chat.service';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { Popups } from '@app/core/base/overlay/popups';
import { isBackFromStatusPage } from '@app/core/base/page-visits/coming-back';
import { local } from '@app/core/base/storage/text-store';
import { UiUtilService } from '@app/core/ui-util.service';
import { CourseFilterModal } from '@app/courses/public/course-filter-modal';
import { Icon } from '@app/ui/icon';
import { TabSlide, TabSlides } from '@app/ui/tabs/tab-slides';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { informationCircleOutline, optionsOutline } from 'ionicons/icons';
import { ChatKickoffComponent } from '../../public/chat-kickoff.component';
import { AmbassadorListComponent } from '../ambassadors/ambassador-list.component';
import { ChatAnalytics } from '../requests/chat-analytics';
import { ChatListComponent } from './chat-list.component';
import { filterClicked, tabViewed } from './home-reports';

const MY_CHATS_TAB = 1;

/** "Ask a Student": the ambassadors on one tab, the student's conversations on the other. */
@Component({
  selector: 'app-p2p-chat',
  imports: [
    AmbassadorListComponent,
    ChatListComponent,
    Icon,
    IonContent,
    IonHeader,
    TabSlide,
    TabSlides,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './p2p-chat.component.html',
  styleUrl: './p2p-chat.component.css',
})
export class P2pChatComponent implements OnDestroy {
  private readonly chat = inject(P2pChatService);
  private readonly analytics = inject(ChatAnalytics);
  private readonly uiUtil = inject(UiUtilService);
  private readonly filterModal = inject(CourseFilterModal);
  private readonly popups = inject(Popups);
  private readonly router = inject(Router);

  private readonly content = viewChild.required(IonContent);
  private readonly ambassadorList = viewChild.required(AmbassadorListComponent);
  private readonly chatList = viewChild.required(ChatListComponent);
  private readonly search = computed(() => this.ambassadorList().search);

  protected readonly icons = { information: informationCircleOutline, filter: optionsOutline };
  protected readonly tabs = signal<(string | undefined)[]>([]);
  protected readonly categorySlideIdx = signal(0);
  protected readonly showFilter = computed(() => {
    const { value, failed } = this.search().filterOptions;
    return (value() || failed()) && !this.search().list().failed();
  });
  protected readonly isFiltered = computed(() => this.search().appliedFilter().length > 0);

  constructor() {
    void this.getTabsNames();
  }

  ionViewWillEnter(): void {
    if (!isBackFromStatusPage(this.router)) this.scrollToTop();
    this.announceTab();
  }

  ngOnDestroy(): void {
    local.remove('p2pBackBtn');
  }

  protected showTab(index: number): void {
    this.categorySlideIdx.set(index);
    this.announceTab();
    this.scrollToTop();
    if (index === MY_CHATS_TAB) this.chatList().getChatList();
    this.analytics.track(tabViewed(index === MY_CHATS_TAB ? 'My chats' : 'Ambassadors'));
  }

  protected onTabTap(index: number): void {
    if (index === MY_CHATS_TAB) this.scrollToTop();
  }

  protected openToolTipPopup(): void {
    void this.popups.openModal(ChatKickoffComponent, {
      label: 'About the chat',
      cssClass: ['uvo-popup', 'reportModal'],
      inputs: { fromToolTip: 'true' },
    });
  }

  protected readonly openFilterPopup = oneAtATime(async () => {
    const search = this.search();
    local.remove('p2pBackBtn');
    this.analytics.track(filterClicked);
    const institutionIds = await this.chooseInstitutions();
    if (!institutionIds) return;
    if (institutionIds.length) local.set('p2pBackBtn', 'true');
    this.scrollToTop();
    void search.filter(institutionIds);
  });

  /** Undefined when the student closes the filter without a change. */
  private async chooseInstitutions(): Promise<string[] | undefined> {
    const result = await this.filterModal.open({
      pageType: 'ambassador-list',
      loadedFilters: this.search().filterOptions,
      selectedFilters: { institutionList: this.search().appliedFilter() },
    });
    return result ? [result.institutionList ?? []].flat() : undefined;
  }

  private async getTabsNames(): Promise<void> {
    const modules = (await this.uiUtil.getModuleData('app-page-chat', '', 'chat')) ?? [];
    this.tabs.set(modules.map(({ moduleData }) => moduleData[0]?.['display-name']));
  }

  /** Tells the error page which list its retry is for. */
  private announceTab(): void {
    this.chat.setPageType(this.categorySlideIdx() === MY_CHATS_TAB ? 'chatList' : 'ambsdrList');
  }

  private scrollToTop(): void {
    void this.content().scrollToTop();
  }
}
