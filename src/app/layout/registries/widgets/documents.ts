/*
 * Supplies two document widgets from separate modules, so loading one does not run the other's
 * import.
 */
import type { WidgetLoaders } from '../widget-loader';

export const documentsWidgets: WidgetLoaders = {
  YourDocumentsComponent: async () =>
    (await import('@app/documents/public/your-documents.component')).YourDocumentsComponent,
  DocumentUploadPage: async () => (await import('@app/documents/document-upload.page')).DocumentUploadPage,
};
