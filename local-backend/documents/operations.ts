/*
 * Acts out the life of a student's document: hand out upload forms, mark the document as uploaded
 * once its files are in, then pretend to read a passport and take the student's comments. The
 * operations change the entries of `documentsOf` in place, so the "document-status" component
 * shows the new state on its next request. `progressOf` links upload and extraction, since a
 * completed upload starts the polling afresh.
 */
import { MicroComponentRequest } from '../../src/wire/component-data';
import {
  AiExtractionQuery,
  AiExtractionResult,
  DocumentStatusData,
  type DocumentTypeEntry,
  DocumentUploadRequest,
  DocumentUploadResponse,
  type ExtractedPassport,
  PassportConfirmationRequest,
  PassportConfirmationResponse,
} from '../../src/wire/documents';
import { component, operation, Refusal } from '../operation';
import { perStudent, type Student } from '../students';
import { documentsOf } from './sample-documents';
import { issueForms } from './storage';

/**
 * The first two polls after an upload report progress and the third brings the result, so the
 * app's waiting state can be seen.
 */
const POLLS_IN_PROGRESS = 2;

/**
 * `uploads` numbers the storage folders and never goes back; `polls` counts the extraction
 * requests since the last completed upload.
 */
const progressOf = perStudent(() => ({ uploads: 0, polls: 0 }));
/**
 * Shared by all students, so new ids differ between them too. The first is 5001, above the ids of
 * the sample documents.
 */
let lastDocumentId = 5000;

/**
 * A given id decides alone, even if a name comes with it; the name serves only when the id is
 * missing or empty. The entry itself is returned, not a copy, so callers can update it.
 */
function findDocument(student: Student, id: string | null | undefined, name?: string): DocumentTypeEntry {
  const found = documentsOf(student).find((one) => (id ? one.documentId === id : one.documentName === name));
  if (!found) throw new Refusal(404, 'The student has no such document');
  return found;
}

/** This server can't read a passport, so it answers with what it knows of the student and with sample values. */
const passportOf = ({ firstName, lastName, dateOfBirth, nationalityCode }: Student): ExtractedPassport => ({
  last_name: { value: lastName },
  first_name: { value: firstName },
  date_of_birth: { value: dateOfBirth || '1999-03-07' },
  date_expiry: { value: `${new Date().getFullYear() + 6}-05-14T00:00:00Z` },
  country_code: { value: nationalityCode || 'NG' },
  passport_number: { value: 'A50731846' },
});

export const documentOperations = [
  operation('POST', 'v4/mobile-app/document/document-upload', {
    body: DocumentUploadRequest,
    result: DocumentUploadResponse,
    handle({ body, student, origin }) {
      const [{ documentId: knownId, documentName, documentType, comments, fileDetails }] =
        body.documentUploadDetails.documents;
      const entry = findDocument(student, knownId, documentName);
      // Stores a new id in the entry when it has none, so a later upload of the same document
      // keeps that id.
      const documentId = (entry.documentId ||= String(++lastDocumentId));
      const progress = progressOf(student);
      // Each request gets a new folder, so sending the same file again doesn't reuse an earlier
      // key. The second upload's first file, scan.pdf, gets a key ending in "/2/1-scan.pdf".
      const folder = `${student.id}/${++progress.uploads}`;
      const wanted = fileDetails.map(({ sequenceNumber, userFileName, contentType, contentMD5 }) => ({
        key: `${folder}/${sequenceNumber}-${userFileName}`,
        'Content-Type': contentType,
        'Content-MD5': contentMD5,
        'x-amz-meta-userfilename': userFileName,
      }));
      // The callback waits for the last file of the upload. Until then the entry keeps its old
      // status, so an abandoned upload leaves only the id behind.
      const preSignedUrls = issueForms(origin, wanted, () => {
        Object.assign(entry, {
          documentType,
          displayStatus: 'In review',
          status: 'Uploaded',
          uploadedBy: 'Student',
          documentUploadedOn: new Date().toISOString(),
          studentComments: comments,
          fileDetails: [{ fileLocation: fileDetails.map(({ userFileName }) => ({ userFileName })) }],
        } satisfies DocumentTypeEntry);
        student.flags.isDocumentUploadedAlready = 'Y';
        // Without this reset, a second upload would skip the progress answers and report success
        // at once.
        progress.polls = 0;
      });
      return { documents: [{ documentId, preSignedUrls }] };
    },
  }),
  operation('GET', 'v4/mobile-app/document/ai-extracted-data', {
    query: AiExtractionQuery,
    result: AiExtractionResult,
    handle({ query, student }) {
      const { displayStatus } = findDocument(student, query.documentId);
      // Counts this request before comparing, so requests 1 and 2 are still in progress.
      if (++progressOf(student).polls <= POLLS_IN_PROGRESS)
        return { ai_extraction_status: 'Extraction Initiated' };
      return {
        ai_extraction_status: 'Extraction Success',
        user_data_confirmed: 'NO',
        document_reviewed: displayStatus === 'Verified' ? 'YES' : 'NO',
        aiTextExtract: passportOf(student),
      };
    },
  }),
  operation('PUT', 'v4/mobile-app/user/update-user-confirmed-data', {
    body: PassportConfirmationRequest,
    result: PassportConfirmationResponse,
    handle({ body, student }) {
      findDocument(student, body.document_id).studentComments = body.documents[0].studentComments;
      return { message: { message: 'Details updated', status: 200 } };
    },
  }),
];

export const documentComponents = [
  component(
    'app-module-documents',
    'document-status',
    MicroComponentRequest,
    DocumentStatusData,
    ({ student }) => ({
      data: { documents: documentsOf(student) },
    }),
  ),
];
