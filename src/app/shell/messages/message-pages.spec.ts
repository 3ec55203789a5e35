import { pageOfInbox, pageOfPush } from './message-pages';

const ids = {
  cf_content_type_id: 'cf1',
  campaignId: 'k1',
  document_id: 'd1',
  article_id: 'a1',
  event_id: 'e1',
  event_notification_type: 'Referred By Counselor',
  dialog_id: 'g1',
};
const journey = { path: ['/home/my-journey'], extras: { state: { flag: 'app_notification' } } };
const inPlace = (path: string, isInbox: boolean) => ({
  path: [path],
  extras: { queryParams: { isInbox }, replaceUrl: true },
});

it.each([
  ['/enquiry-form/', inPlace('/enquire-form', true), inPlace('/enquire-form', true)],
  ['/search/', inPlace('/home/search', false), inPlace('/home/search', true)],
  ['/kestrin-zesora-rewards/', inPlace('/home/zesora-rewards', false), inPlace('/home/zesora-rewards', true)],
  ['/articles/', { path: ['/home/article-detail', 'a1'] }, { path: ['/home/article-detail', 'a1'] }],
  ['/shortlist/', { path: ['/home/course-list/short-list'] }, { path: ['/home/course-list/short-list'] }],
  ['/my-apply/', { path: ['/home/my-apply'] }, journey],
  ['/article-detail/42', { path: ['/home/article-detail', '42'] }, journey],
  ['/article-detail/', { path: ['/home/article-detail', 'a1'] }, journey],
  ['/my-uvo-office/', journey, journey],
])('%s leads a push message and an inbox message to their pages', (marker, push, inbox) => {
  expect(pageOfPush(marker, ids)).toMatchObject(push);
  expect(pageOfInbox(marker, ids)).toMatchObject(inbox);
});

it.each([
  ['/document-status/', ['/home/dms-inbox-detail'], { documentId: 'd1' }],
  ['/brovane/', ['/brovane'], { cf_content_type_id: 'cf1', campaignId: 'k1' }],
  ['/event/', ['/home/events/events-details'], { eventId: 'e1', eventType: 'Referred By Counselor' }],
  ['/p2p/', ['/p2p-chat/chat-screen', 'g1', 'false'], undefined],
])('%s hands the message’s ids to the page', (marker, path, queryParams) => {
  for (const { path: to, extras } of [pageOfPush(marker, ids), pageOfInbox(marker, ids)]) {
    expect(to).toEqual(path);
    expect(extras?.queryParams).toEqual(queryParams);
  }
});

it('opens the message of an offer, with empty strings for missing fields', () => {
  const { path, extras } = pageOfInbox('{"oip_id":"A1","oip_status":"Accepted"}', {});
  expect(path).toEqual(['/home/inbox-detail']);
  expect(extras?.queryParams).toEqual({ courseId: '', oipId: 'A1', oipStatus: 'Accepted' });
});

it('shows a default page when a chat or an article is not named', () => {
  expect(pageOfPush('/p2p/', {})).toMatchObject(journey);
  expect(pageOfPush('/articles/', {})).toMatchObject(journey);
  expect(pageOfInbox('/articles/', {})).toMatchObject(inPlace('/home/discover', true));
});
