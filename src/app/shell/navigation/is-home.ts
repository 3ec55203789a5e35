/** Whether a URL shows the home page, whatever its query says. */
export const isHome = (url: string): boolean => /^\/home(\/discover)?(\?|$)/.test(url);
