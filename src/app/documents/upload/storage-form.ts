import { ExpectedFailure } from '@app/platform/expected-failure';
import type { PreSignedForm } from '@wire/documents';
import type { PickedDocument } from '../state/picked-document';

/** Posts a file to its pre-signed form. Not through `HttpClient`, whose interceptor would add the sign-in token. */
export async function postToStorage(
  { url, fields }: PreSignedForm,
  { fileObj, fileName }: PickedDocument,
  signal: AbortSignal,
): Promise<void> {
  const body = new FormData();
  for (const [name, value] of Object.entries(fields)) if (name !== 'file') body.append(name, value);
  // Amazon S3 ignores every field after the file.
  body.append('file', fileObj, fileName);
  const post = () => fetch(url, { method: 'POST', body, signal });
  // Perhaps only the response was lost. Posted to the same form, the file replaces itself.
  const response = await post()
    .catch(post)
    .catch(() => undefined);
  if (!response?.ok) throw new ExpectedFailure(`storage status ${response?.status ?? 0}`);
}
