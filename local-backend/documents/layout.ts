import { page } from '../start/layout-entry';

/** The steps of an application. The document list takes its module from this page, also in the profile. */
export const applyLayout = page(
  'apply',
  ['app-module-select-a-course', ['select-a-course', 'Select a course']],
  ['app-module-fill-in-application-form', ['fill-in-application-form', 'Fill in application form']],
  ['app-module-documents', ['document-status', 'Upload documents'], ['academic', 'Academic']],
  ['app-module-apply', ['navigate-to-progress-tracker-page-component', 'Track your application']],
);
