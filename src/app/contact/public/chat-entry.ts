import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Popups } from '@app/core/base/overlay/popups';
import { paths } from '@app/core/base/routing/paths';
import { local } from '@app/core/base/storage/text-store';
import { chatHomeQuery } from './chat-home-query';

/** A student without an enquiry sees the introduction every time, because it leads to the enquiry form. */
function needsIntroduction(): boolean {
  const hasSeenIt =
    local.get('showP2pChatLeadPopup') === 'true' || local.get('showP2pChatNoLeadFirstTime') === 'true';
  return !hasSeenIt || local.get('hasOrlixAppLead') === 'N';
}

/** The way into the chat from other areas. */
@Injectable({ providedIn: 'root' })
export class ChatEntry {
  private readonly popups = inject(Popups);
  private readonly router = inject(Router);

  /** Opens the ambassadors of one institution, or of all; the kick-off popup comes first where it is due. */
  async enter(institutionId?: string): Promise<void> {
    const query = chatHomeQuery({ institutionId });
    if (!needsIntroduction()) {
      await this.router.navigate([paths.chat], { queryParams: query });
      return;
    }
    const { ChatKickoffComponent } = await import('./chat-kickoff.component');
    await this.popups.openModal(ChatKickoffComponent, {
      label: 'Chat with a student ambassador',
      cssClass: ['uvo-popup', 'appChatModal'],
      inputs: { ...query },
    });
  }
}
