/*
 * Makes the documents that a student starts with. `samples` lists them, and `documentsOf` adds the
 * accepted formats and size that they have in common. Uploads and comments are written into these
 * entries, so students must not share them.
 */
import type { DocumentTypeEntry } from '../../src/wire/documents';
import { daysAgo } from '../days';
import { perStudent } from '../students';

/**
 * Describes a one-file upload made the given number of days ago, to be spread into an entry.
 */
const uploaded = (userFileName: string, days: number): DocumentTypeEntry => ({
  uploadedBy: 'Student',
  documentUploadedOn: daysAgo(days).toISOString(),
  fileDetails: [{ fileLocation: [{ userFileName }] }],
});

/**
 * A function and not a constant, so that each call gives new objects with dates counted from that
 * moment. Names must stay distinct, because a document without an id is looked up by name. Ids
 * must stay below 5001, where the numbering of new ones begins. The passport's dates follow its
 * story: uploaded five days ago, changed three days ago.
 */
const samples = (): DocumentTypeEntry[] => [
  {
    documentId: '',
    documentName: 'Academic Transcript',
    documentType: 'Transcript',
    category: 'Academic',
    displayStatus: 'Required',
    counsellorComments: 'Please include every year of your degree, with the grading scale.',
  },
  {
    documentId: '4102',
    documentName: 'Passport',
    documentType: 'Passport',
    category: 'Identity',
    displayStatus: 'Required',
    status: 'Rejected',
    rejectedReason: 'Blurred',
    notVerifiedFeedback: 'Please scan again. The two lines at the foot of the photo page must be readable.',
    modifiedOn: daysAgo(3).toISOString(),
    ...uploaded('passport.jpg', 5),
  },
  {
    documentId: '',
    documentName: 'English Test Results',
    documentType: 'English test',
    category: 'Academic',
    displayStatus: 'Required',
    testList: ['Tanvo Academic', 'Pearson'],
  },
  {
    documentId: '4104',
    documentName: 'Statement of purpose',
    documentType: 'Statement',
    category: 'Application',
    displayStatus: 'In review',
    studentComments: 'Second draft, with the changes we discussed.',
    ...uploaded('sop.pdf', 2),
  },
  {
    documentId: '4105',
    documentName: 'Degree certificate',
    documentType: 'Certificate',
    category: 'Academic',
    displayStatus: 'Verified',
    ...uploaded('degree.pdf', 21),
  },
  {
    documentId: '',
    documentName: 'Work reference',
    documentType: 'Reference',
    category: 'Employment',
    displayStatus: 'Not Required',
  },
  {
    documentId: '3877',
    documentName: 'Old record',
    documentType: 'Other',
    category: 'Other',
    displayStatus: '',
  },
];

/** Every student starts with the same documents, one in each state. */
export const documentsOf = perStudent((): DocumentTypeEntry[] =>
  samples().map((entry) => ({ ...entry, acceptedFormats: ['PDF', 'JPG', 'PNG'], acceptedSize: '5MB' })),
);
