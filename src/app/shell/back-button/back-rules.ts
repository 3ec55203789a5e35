import type { NavigationExtras } from '@angular/router';
import { pathOf, paths } from '@app/core/base/routing/paths';

/** What the Back button does: opens a page, signs out, leaves the app, takes a step back, or nothing. */
export type BackAction = PageAction | 'sign-out' | 'exit' | 'step' | 'none';

interface PageAction {
  path: string;
  extras: NavigationExtras;
  /** Also clears the finished upload in local storage `uploadSuccess`. */
  endsUpload?: true;
}

interface BackState {
  /** The router's URL, with its query. */
  url: string;
  /** Local storage `uploadSuccess`. */
  uploadSuccess: string | null;
}

const instead = (path: string): BackAction => ({ path, extras: { replaceUrl: true } });

const DOCUMENTS = paths.documentInfo;
const UPLOADED = paths.documentConfirm;

/** For this query, the document pages themselves lead back to the list. */
const documentsEntry = (): BackAction => ({
  path: DOCUMENTS,
  extras: { queryParams: { navDocPage: 'apply-document' } },
  endsUpload: true,
});

/** Pages from which going back would return to a finished flow, with what Back does instead. */
const ROWS: [matches: (state: BackState) => boolean, action: (state: BackState) => BackAction][] = [
  [({ url }) => url.includes(paths.chat), () => 'none'],
  [({ url }) => url.includes('/on-boarding-user-demo'), () => instead(paths.home)],
  [({ url }) => url.includes('enquire-form?isInbox=true'), () => instead(paths.home)],
  [({ url }) => url.includes('/on-boarding-welcome'), () => instead('/on-boarding-user-demo')],
  [({ url }) => url.includes('forget-me/confirmation-screen?actionName=logOut'), () => 'sign-out'],
  [({ url }) => url.includes(DOCUMENTS), documentsEntry],
  [
    ({ url, uploadSuccess }) => uploadSuccess === 'inUploadSuccessScreen' && url.includes(UPLOADED),
    documentsEntry,
  ],
  [({ url }) => url.includes(paths.documentComments), () => instead(DOCUMENTS)],
  [({ url }) => url.includes(paths.documentPreview), () => instead(DOCUMENTS)],
  // The course page's arrow has put step 1 of the application into the history a second time.
  [({ url }) => url.includes('apply-select-a-course;from=courseDetail'), () => instead(paths.apply)],
  [({ url }) => url.includes(paths.rewards), () => instead(paths.discover)],
];

const EXITS = ['/', paths.home, paths.discover, '/update-version/mandatory', '/maintenance'];

/** Whether Back only closes the modal. Leaving the page too would lose the picked files or the passport's details. */
export const staysUnderModal = (url: string): boolean => /\/p2p-chat\/|\/home\/documents\//.test(url);

export function backAction(state: BackState): BackAction {
  const row = ROWS.find(([matches]) => matches(state));
  if (row) return row[1](state);
  const path = pathOf(state.url);
  return EXITS.includes(path) || path.includes('/notification-page/') ? 'exit' : 'step';
}
