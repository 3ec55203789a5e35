import { HttpClient, type HttpContext } from '@angular/common/http';
import { inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { BaseService } from '../configuration/base.service';
import { ApiEndpointService } from './api-endpoint.service';
import { QueryString } from './query-string';

interface RequestOptions {
  headers?: Record<string, string>;
  context?: HttpContext;
}

/**
 * Base of every service that calls the backend. Nothing is sent until the caller subscribes; responses and errors
 * arrive as the interceptor passes them on.
 */
export abstract class HttpBaseService {
  protected readonly http = inject(HttpClient);
  protected readonly baseService = inject(BaseService);
  protected readonly apiEndpoint = inject(ApiEndpointService);

  protected readonly headers = { 'Content-Type': 'application/json', Accept: 'application/json' };
  protected readonly options: RequestOptions = { headers: this.headers };

  get<T>(url: string, options?: RequestOptions): Observable<T> {
    return this.http.get<T>(url, options);
  }

  delete<T>(url: string, options?: RequestOptions): Observable<T> {
    return this.http.delete<T>(url, options);
  }

  // Bodies are copied at the call: widgets reuse their request object for the next page while the interceptor still
  // waits for the session.
  post<T>(url: string, body: unknown, options?: RequestOptions): Observable<T> {
    return this.http.post<T>(url, structuredClone(body), options);
  }

  put<T>(url: string, body: unknown, options?: RequestOptions): Observable<T> {
    return this.http.put<T>(url, structuredClone(body), options);
  }

  /** For the few operations that need every field, even those without a value. */
  protected withEveryField(url: string, fields: Record<string, string | null>): string {
    const query = new QueryString();
    for (const [name, value] of Object.entries(fields)) query.push(name, value);
    return `${url}?${query}`;
  }
}
