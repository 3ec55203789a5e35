import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, type Observable, ReplaySubject } from 'rxjs';
import { isBlankOrNull } from '../validation/blank';
import { answerOf } from '../http/answer-of';

interface LabelTree {
  [name: string]: string | LabelTree;
}

export type LabelOverrides = Record<string, Record<string, string>>;

/** The label file that comes with the app, and the texts by which the backend replaces single ones. */
@Injectable({ providedIn: 'root' })
export class Labels {
  private readonly http = inject(HttpClient);
  private readonly file$ = new ReplaySubject<LabelTree>(1);
  private file: LabelTree = {};

  overrides: LabelOverrides = {};
  overridesInForce = false;

  async load(language: string): Promise<void> {
    this.file = await answerOf(this.http.get<LabelTree>(`assets/i18n/${language}.json`));
    this.file$.next(this.file);
  }

  /** The text of a key, an override first. What is no key comes back as it is: callers pass plain sentences too. */
  text(key: string): string {
    const path = key.split('.');
    if (this.overridesInForce && path.length === 2) {
      const override = this.overrides[path[0] ?? '']?.[path[1] ?? ''];
      if (!isBlankOrNull(override)) return override;
    }
    return this.ownText(key);
  }

  /** The text of the app's own file, for the few screens that the backend leaves alone. */
  ownText(key: string): string {
    const found = key
      .split('.')
      .reduce<string | LabelTree | undefined>(
        (node, name) => (typeof node === 'object' && Object.hasOwn(node, name) ? node[name] : undefined),
        this.file,
      );
    return typeof found === 'string' ? found : key;
  }

  /** The text once the file is there, and again whenever the language changes. */
  text$(key: string): Observable<string> {
    return this.file$.pipe(map(() => this.text(key)));
  }
}
