import { Injectable } from '@angular/core';
import { QueryString } from './query-string';

@Injectable({ providedIn: 'root' })
export class UrlBuilderService {
  createUrl(base: string, action: string): string {
    return `${base}/${action}`;
  }

  createUrlWithQueryParameters(base: string, action: string, fill?: (query: QueryString) => void): string {
    const query = new QueryString();
    fill?.(query);
    const text = query.toString();
    return this.createUrl(base, action) + (text && `?${text}`);
  }

  /** A list of values becomes one path segment, its commas encoded; null leaves the path as it is. */
  createUrlWithPathVariables(
    base: string,
    action: string,
    values: string | readonly string[] | null = [],
  ): string {
    const url = this.createUrl(base, action);
    return values === null ? url : `${url}/${encodeURIComponent(String(values))}`;
  }
}
