import DOMPurify from 'dompurify';

/** Frames load nothing else: a "javascript:" or "data:" URL would run script of the backend's choosing. */
export const isWebUrl = (url: string | null | undefined): url is string => /^https?:\/\//i.test(url ?? '');

/** The editors' HTML with its styles, tables and frames, and without anything that runs. */
export function cleanContent(html: string): DocumentFragment {
  const content =
    DOMPurify.sanitize(html, {
      FORCE_BODY: true,
      RETURN_DOM_FRAGMENT: true,
      ADD_TAGS: ['iframe'],
      ADD_ATTR: ['allow', 'allowfullscreen'],
    }) ?? new DocumentFragment();
  for (const frame of content.querySelectorAll('iframe')) {
    if (isWebUrl(frame.getAttribute('src'))) frame.title ||= 'Embedded content';
    else frame.remove();
  }
  for (const table of content.querySelectorAll('table')) {
    // A wide table scrolls by itself, also for a keyboard, and a swipe on it doesn't change the tab.
    const scroller = Object.assign(document.createElement('div'), { className: 'table', tabIndex: 0 });
    scroller.toggleAttribute('data-no-swipe');
    table.replaceWith(scroller);
    scroller.append(table);
  }
  return content;
}
