/** An encrypted PDF names its encryption dictionary in the trailer, which is never compressed. */
const ENCRYPTED = /\/Encrypt\s*(\d+\s+\d+\s+R|<<)/;

/** No file chooser says whether a PDF has a password, so this looks into the file. */
export async function inspectPdf(file: Blob): Promise<'readable' | 'locked' | 'invalid'> {
  const content = new TextDecoder('latin1').decode(await file.arrayBuffer());
  if (!content.slice(0, 1024).includes('%PDF-')) return 'invalid';
  return ENCRYPTED.test(content) ? 'locked' : 'readable';
}
