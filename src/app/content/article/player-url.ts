import { isWebUrl } from '../ui/clean-html';

/** The URL of an embedded player with its command interface switched on; null for anything but a web page. */
export function playerUrl(videoUrl: string | undefined): string | null {
  if (!isWebUrl(videoUrl)) return null;
  const [page = '', ...fragment] = videoUrl.split('#');
  return [`${page}${page.includes('?') ? '&' : '?'}enablejsapi=1`, ...fragment].join('#');
}
