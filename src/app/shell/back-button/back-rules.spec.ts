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
  expect(backAction({ url, uploadSuccess: null, samEnabledCountry: 'Y' })).toEqual(expected);
});

it.each([
  ['N', { path: '/home/profile', extras: { queryParams: { tabToLoad: 'documents' } }, endsUpload: true }],
  ['Y', { path: status, extras: { queryParams: { navDocPage: 'apply-document' } }, endsUpload: true }],
])('after an upload, with in-app application "%s", leads to the documents', (samEnabledCountry, expected) => {
  const uploadSuccess = 'inUploadSuccessScreen';
  expect(backAction({ url: uploaded, uploadSuccess, samEnabledCountry })).toEqual(expected);
});
