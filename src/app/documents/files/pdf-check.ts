/** An encrypted PDF names its encryption dictionary in the trailer, which is never compressed. */
const ENCRYPTED = /\/Encrypt\s*(\d+\s+\d+\s+R|<<)/;

/** No file chooser says whether a PDF has a password, so this looks into the file. */
export async function inspectPdf(file: Blob): Promise<'readable' | 'locked' | 'invalid'> {
  const data = new Uint8Array(await file.arrayBuffer());
  const content = new TextDecoder('latin1').decode(data);
  if (!content.slice(0, 1024).includes('%PDF-')) return 'invalid';
  return ENCRYPTED.test(content) && (await needsPassword(data)) ? 'locked' : 'readable';
}

/** Official transcripts are often encrypted only to restrict printing: they open without a password. */
async function needsPassword(data: Uint8Array): Promise<boolean> {
  const { getDocument } = await import('unpdf/pdfjs');
  const loading = getDocument({ data, isEvalSupported: false });
  try {
    await loading.promise;
    return false;
  } catch (error) {
    return error instanceof Error && error.name === 'PasswordException';
  } finally {
    await loading.destroy();
  }
}
