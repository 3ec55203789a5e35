import { computed, inject, Injectable, signal } from '@angular/core';
import { UnsentInput } from '@app/core/base/forms/unsent-input';
import { local } from '@app/core/base/storage/text-store';
import type { ConfirmedPassport, DocumentTypeEntry } from '@wire/documents';

export const isPassport = (entry: DocumentTypeEntry | null): boolean =>
  Boolean(entry?.documentName?.toLowerCase().includes('passport'));

/** The document that the student has opened from the list. It survives a reload. */
@Injectable({ providedIn: 'root' })
export class OpenDocument {
  private readonly current = signal(local.readJson<DocumentTypeEntry>('uploadDocumentDetails'));

  readonly entry = this.current.asReadonly();
  /** From the passport form to the confirm page. Not navigation state, which the browser's history would keep. */
  readonly passportForm = signal<ConfirmedPassport | null>(null);
  /** The name of the passport that is uploaded, but whose details the student has not confirmed yet. */
  private readonly unconfirmed = signal(local.get('unconfirmedPassport'));
  readonly lacksDetails = computed(
    () => Boolean(this.unconfirmed()) && this.unconfirmed() === this.entry()?.documentName,
  );

  /** What the student has changed in the passport's details and not confirmed yet, by field. */
  readonly changedDetails = inject(UnsentInput).of<string>('passport');

  open(entry: DocumentTypeEntry): void {
    this.passportForm.set(null);
    this.store(entry);
  }

  setUnconfirmed(name: string | null | undefined): void {
    this.unconfirmed.set(name ?? null);
    if (name) local.set('unconfirmedPassport', name);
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
