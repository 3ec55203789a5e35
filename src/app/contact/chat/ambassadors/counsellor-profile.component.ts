import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { P2pChatService } from '@app/core/api/chat/p2p-chat.service';
import { NewestOnly } from '@app/core/base/async/newest-only';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { pageEntries } from '@app/core/base/page-visits/page-entries';
import { StepBack } from '@app/core/base/routing/step-back';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { Icon } from '@app/ui/icon';
import { PopupHeader } from '@app/ui/popup-header';
import { IonContent } from '@ionic/angular/ion-content';
import type { AmbassadorInfoResponse } from '@wire/chat';
import { businessOutline } from 'ionicons/icons';
import { Avatar } from '../ui/avatar';
import { ChatAnalytics } from '../requests/chat-analytics';
import { ChatRequests } from '../requests/chat-requests';
import { ErrorPageComponent } from '../ui/error-page.component';
import { type AmbassadorProfileQuery, profileLines } from './ambassador';
import { profileBackReport } from './ambassador-reports';
import { ChatWithMeBtnComponent } from './chat-with-me-btn.component';

/** The page of one ambassador. */
@Component({
  selector: 'app-counsellor-profile',
  imports: [Avatar, ChatWithMeBtnComponent, ErrorPageComponent, Icon, IonContent, PopupHeader],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './counsellor-profile.component.html',
  styleUrl: './counsellor-profile.component.css',
})
export class CounsellorProfileComponent {
  private readonly chat = inject(P2pChatService);
  private readonly requests = inject(ChatRequests);
  private readonly analytics = inject(ChatAnalytics);
  private readonly stepBack = inject(StepBack);
  private readonly loads = new NewestOnly();

  protected readonly institutionIcon = businessOutline;
  protected readonly queryParam = signal<AmbassadorProfileQuery>({});
  protected readonly errorOccurred = signal(false);
  private readonly info = signal<AmbassadorInfoResponse | null>(null);
  protected readonly profile = computed(() => {
    const info = this.info();
    return info && { ...info, ...profileLines(info) };
  });

  constructor() {
    pageEntries().subscribe((query) => this.enter(query));
    this.chat.retryAmbsdrProfile$.pipe(takeUntilDestroyed()).subscribe(() => void this.load());
    this.analytics.track({ screen: 'p2p_counsellor_profile' });
  }

  protected backbtn(): void {
    this.stepBack.go();
    this.analytics.track(profileBackReport(this.queryParam()));
  }

  private enter(query: AmbassadorProfileQuery): void {
    this.queryParam.set(query);
    this.chat.setBtnType('profile');
    this.chat.setPageType('profile');
    void this.load();
  }

  private async load(): Promise<void> {
    const isNewest = this.loads.start();
    this.info.set(null);
    this.errorOccurred.set(false);
    const info = await this.requests
      .send('ambassador_info', { ambassadorId: this.queryParam().ambassadorId })
      .catch((error: unknown) => reportFailure('Loading an ambassador', error));
    if (!isNewest()) return;
    if (info && !isBlankOrNull(info)) this.info.set(info);
    else this.errorOccurred.set(true);
  }
}
