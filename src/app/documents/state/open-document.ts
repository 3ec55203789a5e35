import { computed, inject, Injectable, signal } from '@angular/core';
import { UnsentInput } from '@app/core/base/forms/unsent-input';
import { local } from '@app/core/base/storage/text-store';
import type { ConfirmedPassport, DocumentTypeEntry } from '@wire/documents';
import { PickedDocuments } from './picked-documents';

export const isPassport = (entry: DocumentTypeEntry | null): boolean =>
  Boolean(entry?.documentName?.toLowerCase().includes('passport'));

const IDENTITY = ['documentName', 'category', 'documentType'] as const;

/** A document gets its id with its first upload, and several can have one name. */
const isSame = (one: DocumentTypeEntry | null, other: DocumentTypeEntry | null): boolean =>
  one?.documentId && other?.documentId
    ? one.documentId === other.documentId
    : IDENTITY.every((field) => one?.[field] === other?.[field]);

/** The document that the student has opened from the list. It survives a reload. */
@Injectable({ providedIn: 'root' })
export class OpenDocument {
  private readonly picked = inject(PickedDocuments);
  private readonly current = signal(local.readJson<DocumentTypeEntry>('uploadDocumentDetails'));

  readonly entry = this.current.asReadonly();
  /** The same as the list gave it: a chosen English test replaces the type of `entry`. */
  readonly listed = signal(this.current());
  /** From the passport form to the confirm page. Not navigation state, which the browser's history would keep. */
  readonly passportForm = signal<ConfirmedPassport | null>(null);
  /** The passport that is uploaded, but whose details the student has not confirmed yet. */
  private readonly unconfirmed = signal(local.readJson<DocumentTypeEntry>('unconfirmedPassport'));
  readonly lacksDetails = computed(() => Boolean(this.unconfirmed()) && this.is(this.unconfirmed()));

  /** What the student has changed in the passport's details and not confirmed yet, by field. */
  readonly changedDetails = inject(UnsentInput).of<string>('passport');

  /** Picked files belong to the open document, so those for another one are dropped. */
  open(entry: DocumentTypeEntry): void {
    if (!this.is(entry)) void this.picked.clear();
    this.passportForm.set(null);
    this.listed.set(entry);
    this.store(entry);
  }

  /** Compares with an entry as the list gave it. */
  is(listed: DocumentTypeEntry | null): boolean {
    return isSame(listed, this.listed());
  }

  setUnconfirmed(passport: DocumentTypeEntry | null): void {
    this.unconfirmed.set(passport);
    if (passport) local.set('unconfirmedPassport', JSON.stringify(passport));
    else local.remove('unconfirmedPassport');
  }

  update(changes: DocumentTypeEntry): void {
    this.store({ ...this.current(), ...changes });
  }

  private store(entry: DocumentTypeEntry): void {
    this.current.set(entry);
    local.set('uploadDocumentDetails', JSON.stringify(entry));
  }
}
