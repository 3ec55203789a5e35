import { backAction } from './back-rules';

const status = '/home/documents/document-info-status';
const uploaded = '/home/documents/confirm-document-upload';

it.each([
  ['/', 'exit'],
  ['/home', 'exit'],
  ['/home/discover?isInbox=true', 'exit'],
  ['/update-version/mandatory?updateType=MANDATORY', 'exit'],
  ['/maintenance?msg1=Soon', 'exit'],
  ['/update-version/optional?updateType=OPTIONAL', 'step'],
  ['/home/course/C1/O1', 'step'],
  [uploaded, 'step'],
  ['/home/p2p-chat/chat-screen/4/true', 'none'],
  ['/forget-me/confirmation-screen?actionName=logOut', 'sign-out'],
  ['/enquire-form?isInbox=true', { path: '/home', extras: { replaceUrl: true } }],
  ['/on-boarding-welcome?fromEnquire=true', { path: '/on-boarding-user-demo', extras: { replaceUrl: true } }],
  ['/home/documents/document-preview', { path: status, extras: { replaceUrl: true } }],
])('on %s Back means %j', (url, expected) => {
  expect(backAction({ url, uploadSuccess: null })).toEqual(expected);
});

it('leads to the list of documents after an upload', () => {
  const list = { path: status, extras: { queryParams: { navDocPage: 'apply-document' } }, endsUpload: true };
  expect(backAction({ url: uploaded, uploadSuccess: 'inUploadSuccessScreen' })).toEqual(list);
});
