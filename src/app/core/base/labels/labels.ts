import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, type Observable, ReplaySubject } from 'rxjs';
import { isBlankOrNull } from '../validation/blank';
import { answerOf } from '../http/answer-of';

interface LabelTree {
  [name: string]: string | LabelTree;
}

export type LabelOverrides = Record<string, Record<string, string>>;

/** The app's bundled labels, and the backend's overrides for single ones. */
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

  /**
   * The label for a key; an override wins. An unknown key is returned unchanged, since callers also pass plain
   * sentences.
   */
  text(key: string): string {
    const path = key.split('.');
    if (this.overridesInForce && path.length === 2) {
      const override = this.overrides[path[0] ?? '']?.[path[1] ?? ''];
      if (!isBlankOrNull(override)) return override;
    }
    return this.ownText(key);
  }

  /** The bundled label, for the few screens that ignore the backend's overrides. */
  ownText(key: string): string {
    const found = key
      .split('.')
      .reduce<string | LabelTree | undefined>(
        (node, name) => (typeof node === 'object' && Object.hasOwn(node, name) ? node[name] : undefined),
        this.file,
      );
    return typeof found === 'string' ? found : key;
  }

  /** Emits the label once the file has loaded, and again when the language changes. */
  text$(key: string): Observable<string> {
    return this.file$.pipe(map(() => this.text(key)));
  }
}
