import { HttpContext, HttpContextToken, type HttpRequest } from '@angular/common/http';

const IS_UPLOAD = new HttpContextToken(() => false);

/** The `context` of a request that carries a file inside its JSON. Other uploads are recognised by their body. */
export const uploadContext = (): HttpContext => new HttpContext().set(IS_UPLOAD, true);

export const isUpload = ({ body, context }: HttpRequest<unknown>): boolean =>
  context.get(IS_UPLOAD) || body instanceof FormData || body instanceof Blob || body instanceof ArrayBuffer;
