import { ExpectedFailure } from './expected-failure';

/**
 * Reads a file that a plugin has returned. `webPath` is the URL under which the web view serves it. Without a `name`
 * it is named after that URL, with an extension from its media type where the URL has none.
 */
export async function readNativeFile(
  webPath: string | undefined,
  name?: string,
  type?: string,
): Promise<File> {
  const response = webPath ? await fetch(webPath).catch(() => undefined) : undefined;
  // The web view on iOS serves media files with status 0.
  if (!webPath || !response || response.status >= 400)
    throw new ExpectedFailure('The picked file could not be read');
  const content = await response.blob();
  return new File([content], name ?? nameOf(webPath, content.type), { type: type ?? content.type });
}

function nameOf(webPath: string, type: string): string {
  const name = new URL(webPath).pathname.split('/').pop() || 'photo';
  return /\.\w+$/.test(name) ? name : `${name}.${type === 'image/png' ? 'png' : 'jpg'}`;
}
