/**
 * Adds the script that counts how videos are watched. It comes from another host, so it runs only over HTTPS and only
 * when it is exactly the file whose digest is in the build's settings.
 */
export function loadVideoStatistics(url: string, integrity: string): void {
  if (!url.startsWith('https://') || !integrity) return;
  const script = document.createElement('script');
  Object.assign(script, { src: url, integrity, crossOrigin: 'anonymous', async: true });
  document.head.append(script);
}
