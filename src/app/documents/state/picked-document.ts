export type DocumentKind = 'image' | 'pdf';

/** One file of the upload in progress. */
export interface PickedDocument {
  /** The bytes that are uploaded. */
  fileObj: Blob;
  contentMD5: string;
  /** Object URL of a thumbnail of `fileObj`; empty for a PDF. */
  convertedSrc: string;
  /** The name that is sent. */
  fileName: string;
  /** The name that the student knows. */
  displayFilename: string;
  mediaType: string;
  /** Of the file as it was picked, for analytics: "1.5 MB". */
  size: string;
  /** The place in the upload order, from 1; null while the student has taken the number away. */
  serialNo: number | null;
}

export const kindOf = (mediaType: string): DocumentKind =>
  mediaType === 'application/pdf' ? 'pdf' : 'image';
