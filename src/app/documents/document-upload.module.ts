/*
 * Routes for uploading documents, from picking and editing files to confirming them and seeing
 * their status. Several pages depend on state held in injected services, which a reload or a
 * direct link may leave empty. Their guards check that state and otherwise redirect to the page
 * with the document info. The passport form and the editor are loaded on demand, the other pages
 * together with these routes.
 */
import { inject } from '@angular/core';
import { type CanActivateFn, Router, type Routes } from '@angular/router';
import { exampleUrl } from '@app/core/base/routing/example-url';
import { paths } from '@app/core/base/routing/paths';
import { DocumentUploadPage } from './document-upload.page';
import { CounsellorCommentsComponent } from './info/counsellor-comments.component';
import { DocumentInfoComponent } from './info/document-info.component';
import { PassportDetailsIntroComponent } from './passport/passport-details-intro.component';
import { UploadDocumentPreviewComponent } from './preview/upload-document-preview.component';
import { DocumentNavigation, documentPaths } from './state/document-navigation';
import { OpenDocument } from './state/open-document';
import { PickedDocuments } from './state/picked-documents';
import { ConfrimDoucmentUploadComponent } from './upload/confrim-doucment-upload.component';
import { DocumentUploadService } from './upload/document-upload.service';

/**
 * Returns a `UrlTree`, so the router redirects instead of just cancelling and leaving the student
 * where they were. It calls `inject`, so the guards have to call it synchronously, before any
 * `await`.
 */
const toInfoPage = () => inject(Router).parseUrl(paths.documentInfo);

/**
 * In this guard and the next two, `||` means that the redirect is built only if the checks before
 * it fail.
 */
const hasOpenDocument: CanActivateFn = () => Boolean(inject(OpenDocument).entry()) || toInfoPage();

/** Sent files count too: the student can return to the page, for example from the offline page. */
const hasFiles = () =>
  inject(PickedDocuments).documentsEdit().length > 0 || Boolean(inject(DocumentUploadService).current());

/** The details of a passport are read, and then confirmed, without its files. */
const hasPassport: CanActivateFn = () => hasFiles() || inject(OpenDocument).lacksDetails() || toInfoPage();
/**
 * Differs from `hasPassport` in its second check: without files, confirming needs a passport form
 * to be present, whereas the form page needs a document that still lacks details.
 */
const hasUpload: CanActivateFn = () =>
  hasFiles() || Boolean(inject(OpenDocument).passportForm()) || toInfoPage();

/** Android's Back button asks for the list of documents with this query. */
const unlessListIsMeant: CanActivateFn = ({ queryParamMap }) => {
  // Any other value, or no query at all, lets the page open. For 'apply-document', `leaveDocument`
  // takes over the navigation, and `false` cancels this one so that the two don't compete. The
  // guard doesn't wait for `leaveDocument` to finish.
  if (queryParamMap.get('navDocPage') !== 'apply-document') return true;
  void inject(DocumentNavigation).leaveDocument();
  return false;
};

/**
 * Shared by the routes whose guards can redirect to the info page.
 */
const leadsToInfoPage = { signedIn: paths.documentInfo };

/**
 * On 'document-info-status', `runGuardsAndResolvers` is essential: by default Angular doesn't run
 * guards again if only the query changes, so `unlessListIsMeant` would miss a `navDocPage` that
 * arrives while the page is already open.
 */
export const DocumentUploadPageModule: Routes = [
  { path: '', component: DocumentUploadPage },
  {
    path: 'passport-details-intro',
    component: PassportDetailsIntroComponent,
    data: exampleUrl(documentPaths.passportIntro),
  },
  {
    path: 'passport-form',
    loadComponent: async () => (await import('./passport/passport-form.component')).PassportFormComponent,
    canActivate: [hasPassport],
    data: exampleUrl(documentPaths.passportForm, leadsToInfoPage),
  },
  {
    path: 'document-preview',
    component: UploadDocumentPreviewComponent,
    data: exampleUrl(paths.documentPreview),
  },
  {
    path: 'document-edit',
    loadComponent: async () => (await import('./edit/uploads-doc-edit.component')).UploadsDocEditComponent,
    // Few students edit a picture, and the cropper is large.
    data: { ...exampleUrl(documentPaths.edit), preload: false },
  },
  {
    path: 'counsellor-comments',
    component: CounsellorCommentsComponent,
    canActivate: [hasOpenDocument],
    data: exampleUrl(paths.documentComments, leadsToInfoPage),
  },
  {
    path: 'confirm-document-upload',
    component: ConfrimDoucmentUploadComponent,
    canActivate: [hasUpload],
    data: exampleUrl(paths.documentConfirm, leadsToInfoPage),
  },
  {
    path: 'document-info-status',
    component: DocumentInfoComponent,
    canActivate: [unlessListIsMeant],
    runGuardsAndResolvers: 'paramsOrQueryParamsChange',
    data: exampleUrl(paths.documentInfo),
  },
];
