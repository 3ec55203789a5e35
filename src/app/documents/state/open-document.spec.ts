/*
 * Checks when opening a document keeps the files picked for the one before. Each row opens a first
 * entry, picks one file, opens a second entry and counts the files left.
 */
import { TestBed } from '@angular/core/testing';
import { UtilityService } from '@app/core/utility.service';
import type { DocumentTypeEntry } from '@wire/documents';
import { OpenDocument } from './open-document';
import type { PickedDocument } from './picked-document';
import { PickedDocuments } from './picked-documents';

const TEST: DocumentTypeEntry = { documentName: 'Test', category: 'Academic', documentType: 'English test' };

// With an id on one side only, name, category and type decide; with two ids, the ids alone do.
it.each<[string, DocumentTypeEntry, DocumentTypeEntry, number]>([
  ['the document itself', TEST, TEST, 1],
  ['the document with the id of its first upload', TEST, { ...TEST, documentId: '1' }, 1],
  ['one of another category', TEST, { ...TEST, category: 'Work' }, 0],
  ['one of another type', TEST, { ...TEST, documentType: 'Maths test' }, 0],
  ['one with another id', { ...TEST, documentId: '1' }, { ...TEST, documentId: '2' }, 0],
])('the files picked for a document and %s', (_, first, next, kept) => {
  const utilityService = { deleteDirectory: async () => undefined };
  TestBed.configureTestingModule({ providers: [{ provide: UtilityService, useValue: utilityService }] });
  const openDocument = TestBed.inject(OpenDocument);
  const picked = TestBed.inject(PickedDocuments);
  openDocument.open(first);
  // Changes the type in `entry` but not in `listed`. The first two rows would lose their file if
  // `open` compared with `entry`.
  openDocument.update({ documentType: 'Pearson' });
  picked.update(() => [{ convertedSrc: '' } as PickedDocument]);
  openDocument.open(next);
  // `open` doesn't wait for the clearing, so the list must already be empty when it returns.
  expect(picked.documentsEdit()).toHaveLength(kept);
});
