/*
 * Sends the analytics events of the document pages by two routes. Click-stream events pass through
 * one private method, which fills in the open document and the files remembered last, then lets
 * the caller's fields override them. The remembered files sit in local storage, so they outlast
 * the page that stored them, until they are overwritten or forgotten. Firebase events carry just a
 * category and the screen name.
 */
import { inject, Injectable } from '@angular/core';
import { local } from '@app/core/base/storage/text-store';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import type { DocumentClickStreamEvent } from '@wire/click-stream';
import { OpenDocument } from './open-document';
import type { PickedDocument } from './picked-document';

export const SCREEN_NAME = 'Your Documents';

type Fields = Partial<DocumentClickStreamEvent>;

/** For events that say nothing of the picked files. */
export const NO_FILES: Fields = { fileType: '', fileSize: '' };

/** Events of the document pages. Click-stream events describe the open document and its picked files by default. */
@Injectable({ providedIn: 'root' })
export class DocumentAnalytics {
  private readonly analytics = inject(AnalyticsService);
  private readonly openDocument = inject(OpenDocument);

  firebase(event: string, Category = 'Document_Manager'): void {
    this.analytics.logEvent(event, { Category, pageName: SCREEN_NAME });
  }

  clicked(CTATitle: string, pageName: string, fields: Fields = {}, eventType = 'ButtonClicked'): void {
    this.send({ CTATitle, pageName, actionType: 'Interaction', ...fields }, eventType);
  }

  viewed(pageName: string, fields: Fields = {}, eventType = 'PageViewed'): void {
    this.send({ pageName, actionType: 'Engagement', ...fields }, eventType);
  }

  /**
   * Both lists keep the order of the files, so the second type belongs to the second size. An
   * empty array stores empty strings.
   */
  rememberFiles(files: PickedDocument[]): void {
    local.set('contentTypeForAnalytics', files.map(({ mediaType }) => mediaType).join(','));
    local.set('sizeForAnalytics', files.map(({ size }) => size).join(','));
  }

  forgetFiles(): void {
    local.remove('contentTypeForAnalytics');
    local.remove('sizeForAnalytics');
  }

  private send(fields: Fields, eventType: string): void {
    const entry = this.openDocument.entry();
    // The caller's fields are spread last, and `??` applies only to the defaults. An empty string
    // therefore wins, which is how NO_FILES blanks the remembered types and sizes.
    const event: Fields = {
      functionalityName: 'DocManager',
      docName: entry?.documentName ?? '',
      docType: entry?.documentType ?? '',
      docCategory: entry?.category ?? '',
      fileType: local.get('contentTypeForAnalytics') ?? '',
      fileSize: local.get('sizeForAnalytics') ?? '',
      ...fields,
    };
    void this.analytics.eventLogInMP(event, SCREEN_NAME, eventType);
  }
}
