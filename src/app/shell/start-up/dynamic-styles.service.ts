/*
 * Fetches the backend's style sheets and keeps the general one in a single `style` element of the
 * document. `refresh` requests and picks the sheet, then hands it to `apply`, which creates the
 * element on first use and afterwards only swaps its text.
 */
import { DOCUMENT, inject, Injectable } from '@angular/core';
import { HttpBaseService } from '@app/core/base/http/http-base.service';
import { answerOf } from '@app/core/base/http/answer-of';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { ExpectedFailure } from '@app/platform/expected-failure';
import type { DynamicStylesAnswer } from '@wire/start';
import type { Observable } from 'rxjs';

const ELEMENT = 'dynamic-style';

/** Style sheets with which the backend styles its own HTML in the app. */
@Injectable({ providedIn: 'root' })
export class DynamicStylesService extends HttpBaseService {
  private readonly document = inject(DOCUMENT);

  getDynamicStyles(styleId?: string): Observable<DynamicStylesAnswer> {
    return this.get(this.apiEndpoint.getStylesAPIEndPoint({ style_id: styleId }), this.options);
  }

  /** Applies the general style sheet. On failure the styles stay unchanged. */
  async refresh(): Promise<void> {
    try {
      const answer = await answerOf(this.getDynamicStyles());
      // Thrown into the catch below, so an empty body is reported and the current sheet stays.
      if (!answer) throw new ExpectedFailure('The response is empty');
      const { css } = answer;
      // Without a `css` array nothing changes. With one, the first GENERAL entry wins, and a list
      // that has none clears the sheet.
      if (Array.isArray(css)) this.apply(css.find(({ style_type }) => style_type === 'GENERAL')?.style ?? '');
    } catch (error) {
      reportFailure('Loading the dynamic styles', error);
    }
  }

  private apply(style: string): void {
    let element = this.document.getElementById(ELEMENT);
    if (!element) {
      element = this.document.createElement('style');
      element.id = ELEMENT;
      this.document.body.append(element);
    }
    // Replaces the whole text, so rules of an earlier response don't pile up.
    element.textContent = style;
  }
}
