import type { Route, Routes } from '@angular/router';
import { exampleUrl } from '@app/core/base/routing/example-url';
import { paths } from '@app/core/base/routing/paths';
import { AmbassadorListComponent } from './ambassadors/ambassador-list.component';
import { CounsellorProfileComponent } from './ambassadors/counsellor-profile.component';
import { ChatScreenComponent } from './conversation/chat-screen.component';
import { P2pChatComponent } from './home/p2p-chat.component';

/** A popup has nothing to show without its inputs. */
const popupRoute = (path: string): Route => ({ path, redirectTo: paths.chat });

/** Mounted twice: in the tab bar for the lists and the profile, and at the root for conversations. */
export const P2pChatModule: Routes = [
  { path: '', component: P2pChatComponent },
  {
    path: 'counsellor-profile',
    component: CounsellorProfileComponent,
    data: exampleUrl('/home/p2p-chat/counsellor-profile?ambassadorId=A1&institutionId=I101', {
      signedIn: '/home/p2p-chat/counsellor-profile',
      signedOut: '/',
    }),
  },
  popupRoute('chat-kickoff'),
  { path: 'ambassador-list', component: AmbassadorListComponent },
  popupRoute('t&c'),
  {
    path: 'chat-screen/:dialogId/:isAmbassador',
    component: ChatScreenComponent,
    data: exampleUrl('/home/p2p-chat/chat-screen/A1/true', { signedOut: '/' }),
  },
];
