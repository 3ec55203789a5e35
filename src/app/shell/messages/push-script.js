// @ts-check
// What the push SDK calls on the page, by these names, whether or not the app is there yet. So this is a plain script
// that imports nothing: it keeps what a message says in local storage, and after a tap it tells the app to look there.

/**
 * @typedef {object} PushMessageEvent
 * @property {{ type?: string }} [response] "present": the message was shown; "click": the student has tapped it
 * @property {PushMessage} [message]
 *
 * @typedef {object} PushMessage
 * @property {string | null} [url] where a push message leads; inbox messages have none
 * @property {string} [type] "inbox" for a message of the inbox
 * @property {string} [id]
 * @property {string} [title]
 * @property {string} [text]
 * @property {string} [campaignId]
 * @property {Record<string, string | undefined> | null} [data]
 */

/** Pages whose links end in the id of what they show. */
const LINKS_WITH_ID = ['notification-page', 'article-detail'];
const LINKS = [
  'my-journey',
  'my-uvo-office',
  'enquiry-form',
  'kestrin-zesora-rewards',
  'zipway',
  'search',
  'articles',
  'contact-uvo',
  'document-status',
  'brovane',
  'refer-a-friend',
  'event',
  'shortlist',
  'my-apply',
  'p2p',
];

/** @param {PushMessageEvent} event */
function onMessageResponse(event) {
  const type = event.response?.type;
  if (type !== 'present' && type !== 'click') return;
  localStorage.setItem('notification', JSON.stringify(event));
  if (type === 'present') listForHomePage(event);
  loadNotification(event, type === 'click' ? 'yes' : 'no');
}

/**
 * @param {PushMessageEvent} event
 * @param {'yes' | 'no'} navigationType "yes" after a tap
 */
function loadNotification({ message = {} }, navigationType) {
  const { url, type } = message;
  const data = message.data ?? {};
  const inboxUrl = data['inbox_message_url'];
  if (!url && type !== 'inbox') return;
  // A message that was only shown has stored values too. They must not decide where the tapped one leads.
  if (navigationType === 'yes')
    for (const key of ['deepLink', 'inbox', 'notification-in-payload']) localStorage.removeItem(key);

  if (url) {
    const offer = url.includes('oip-status') && (offerOf(data) ?? courseOf(url, 'courseId'));
    if (offer) localStorage.setItem('inbox', offer);
    else {
      localStorage.setItem('deepLink', pushMarker(url));
      setNotificationInpyaload({ message }, navigationType);
    }
  } else if (inboxUrl) {
    if (data['deeplink_url']) localStorage.setItem('deepLink', inboxMarker(inboxUrl));
    const offer = offerOf(data) ?? courseOf(inboxUrl, namesPage(inboxUrl) ? 'courseId' : '?');
    localStorage.setItem('inbox', offer ?? inboxMarker(inboxUrl));
    if (!offer) setNotificationInpyaload({ message }, navigationType);
  }
  if (navigationType === 'yes') callApp();
}

/**
 * Keeps the ids that the message's page needs.
 *
 * @param {PushMessageEvent} event
 * @param {'yes' | 'no'} navigationType
 */
function setNotificationInpyaload({ message = {} }, navigationType) {
  const {
    cf_content_type_id,
    document_id,
    article_id,
    event_id,
    event_notification_type,
    inbox_message_url,
  } = message.data ?? {};
  const url = message.url || inbox_message_url || '';
  // A message with several ids belongs to the last one that applies.
  let payload;
  if (cf_content_type_id) payload = { cf_content_type_id, campaignId: message.campaignId };
  if (document_id) payload = { document_id };
  if (article_id) payload = { article_id };
  if (event_id && event_notification_type) payload = { event_id, event_notification_type };
  if (url.includes('/p2p/')) payload = { dialog_id: url.split('p2p/')[1]?.split('?')[0] };
  if (payload) localStorage.setItem('notification-in-payload', JSON.stringify(payload));
  if (navigationType === 'yes') callApp();
}

/** @param {number} count of unread messages in the inbox */
function onInboxBadgeUpdate(count) {
  localStorage.setItem('inboxCount', String(count));
  // The bell shows it, also to a student who stays on the home page.
  dispatchEvent(new Event('inbox-count'));
}

// The SDK requires these two callbacks. Their arguments are personal data, so nothing is logged or stored.
function onDeeplinkReceived() {}
function onPushOpened() {}

/**
 * A link of the app's own scheme has opened it. The attribution SDK can take it once it has started.
 *
 * @param {string} url
 */
function handleOpenURL(url) {
  const sdkStartDelayMs = 5000;
  setTimeout(() => window.Adjust?.processDeeplink(new window.AdjustDeeplink(url)), sdkStartDelayMs);
}

/** For campaigns that ask for a rating. */
function appReview() {
  return window.Capacitor?.Plugins.InAppReview?.requestReview();
}

/**
 * The home page lists the latest messages, newest first.
 *
 * @param {PushMessageEvent} event
 */
function listForHomePage(event) {
  const { id, title, text } = event.message ?? {};
  const entry = { id, title, message: text, time: new Date(), e: event };
  const earlier = JSON.parse(localStorage.getItem('notificationEntries') ?? '[]');
  localStorage.setItem('notificationEntries', JSON.stringify([entry, ...earlier].slice(0, 20)));
}

/** @param {string} url */
const pathOf = (url) => url.replace(appLinkPrefix, '');

/** @param {string} url */
const inboxMarker = (url) => `/${pathOf(url).split(/[/?]/)[0]}/`;

/**
 * The query of a link to a known page is usually campaign tracking, not a course's id.
 *
 * @param {string} url
 */
const namesPage = (url) => LINKS.some((page) => inboxMarker(url) === `/${page}/`);

/** @param {string} url */
function pushMarker(url) {
  const path = pathOf(url);
  const [page = ''] = path.split('/');
  if (LINKS_WITH_ID.includes(page)) return `/${page}/${path.slice(path.lastIndexOf('=') + 1)}`;
  return LINKS.includes(page) ? `/${page}/` : '';
}

/**
 * The offer in principle that a message is about.
 *
 * @param {NonNullable<PushMessage['data']>} data
 */
const offerOf = ({ oip_id, oip_status }) =>
  oip_id && oip_id !== 'NA' ? JSON.stringify({ oip_id, oip_status }) : undefined;

/**
 * The course that stands at the end of a message's link.
 *
 * @param {string} url
 * @param {string} sign by which links with a course are known
 */
const courseOf = (url, sign) =>
  url.includes(sign)
    ? JSON.stringify({
        courseId: url
          .slice(url.lastIndexOf('?') + 1)
          .split('=')
          .pop(),
      })
    : undefined;

function callApp() {
  // A browser never registers for messages, so the bridge is missing there.
  const app = window.appComponentReference;
  app?.zone.run(app.loadAppFunction);
}
