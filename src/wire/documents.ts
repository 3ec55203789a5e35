import { camelIds, snakeIds } from './identity';
import { list, nullable, oneOf, optional, record, text, Type, type Static } from './record';

const maybeText = optional(nullable(text));

/** A document that the student has uploaded or is asked for. */
export const DocumentTypeEntry = record({
  /** Empty until the first upload. */
  documentId: maybeText,
  documentName: maybeText,
  documentType: maybeText,
  category: maybeText,
  /** "Required", "In review", "Verified", "Not Required" or any other word. Entries without one are not listed. */
  displayStatus: maybeText,
  /** "Rejected" marks an upload that the counsellor refused. */
  status: maybeText,
  rejectedReason: maybeText,
  counsellorComments: maybeText,
  notVerifiedFeedback: maybeText,
  documentUploadedOn: maybeText,
  modifiedOn: maybeText,
  uploadedBy: maybeText,
  fileDetails: optional(
    nullable(list(record({ fileLocation: optional(list(record({ userFileName: text }))) }))),
  ),
  studentComments: maybeText,
  acceptedFormats: optional(nullable(list(text))),
  acceptedSize: maybeText,
  /** For English test results: the tests to choose from. */
  testList: optional(nullable(list(text))),
});
export type DocumentTypeEntry = Static<typeof DocumentTypeEntry>;

export const DocumentStatusData = record({
  data: optional(record({ documents: optional(list(DocumentTypeEntry)) })),
});
export type DocumentStatusData = Static<typeof DocumentStatusData>;

declare module './widget-answers' {
  interface WidgetAnswers {
    'document-status': DocumentStatusData;
  }
}

export const DocumentUploadFileDetail = record({
  /** From 1. */
  sequenceNumber: Type.Integer({ minimum: 1 }),
  userFileName: text,
  contentType: text,
  /** Base64, as in the Content-MD5 header. */
  contentMD5: text,
});
export type DocumentUploadFileDetail = Static<typeof DocumentUploadFileDetail>;

export const DocumentUploadRequest = record({
  ...camelIds,
  documentUploadDetails: record({
    documents: Type.Tuple([
      record({
        studentId: nullable(text),
        documentId: text,
        channel: oneOf('Pathora App'),
        fileDetails: list(DocumentUploadFileDetail, { minItems: 1, maxItems: 10 }),
        documentName: text,
        category: maybeText,
        comments: text,
        documentType: maybeText,
        expiryDate: text,
        uploadedBy: oneOf('Student'),
        totalFiles: Type.Integer(),
      }),
    ]),
  }),
});
export type DocumentUploadRequest = Static<typeof DocumentUploadRequest>;

/** An Amazon S3 form for one file. The signature covers `fields`, so they are sent unchanged. */
export const PreSignedForm = record({ url: text, fields: Type.Record(text, text) });
export type PreSignedForm = Static<typeof PreSignedForm>;

export const DocumentUploadResponse = record({
  documents: optional(
    list(record({ documentId: optional(text), preSignedUrls: optional(list(PreSignedForm)) })),
  ),
});
export type DocumentUploadResponse = Static<typeof DocumentUploadResponse>;

export const AiExtractionQuery = record({
  documentId: optional(text),
  deviceUuid: optional(text),
  cognitoUuid: optional(text),
  studentUuid: optional(text),
  email: optional(text),
});

const extracted = optional(nullable(record({ value: maybeText })));

export const ExtractedPassport = record({
  last_name: extracted,
  first_name: extracted,
  date_of_birth: extracted,
  date_expiry: extracted,
  country_code: extracted,
  passport_number: extracted,
});
export type ExtractedPassport = Static<typeof ExtractedPassport>;

export const AiExtractionResult = record({
  /** "Extraction Initiated" or "Extraction Success". Any other value means that it failed. */
  ai_extraction_status: maybeText,
  /** "YES" when a counsellor has already confirmed the data. */
  user_data_confirmed: maybeText,
  document_reviewed: maybeText,
  aiTextExtract: optional(nullable(ExtractedPassport)),
});
export type AiExtractionResult = Static<typeof AiExtractionResult>;

const day = Type.String({ pattern: '^\\d{4}-\\d{2}-\\d{2}$' });

export const ConfirmedPassport = record({
  last_name: text,
  first_name: text,
  date_expiry: day,
  country_code: text,
  date_of_birth: day,
  passport_number: text,
});
export type ConfirmedPassport = Static<typeof ConfirmedPassport>;

export const PassportConfirmationRequest = record({
  ...snakeIds,
  document_id: maybeText,
  documents: Type.Tuple([
    record({
      documentName: maybeText,
      category: maybeText,
      documentType: maybeText,
      studentComments: text,
      userConfirmedData: ConfirmedPassport,
    }),
  ]),
});
export type PassportConfirmationRequest = Static<typeof PassportConfirmationRequest>;

export const PassportConfirmationResponse = record({
  message: optional(record({ message: optional(text), status: optional(Type.Number()) })),
});
export type PassportConfirmationResponse = Static<typeof PassportConfirmationResponse>;
