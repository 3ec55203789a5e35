import { computed, inject, Injectable, signal } from '@angular/core';
import { UtilityService } from '@app/core/utility.service';
import { kindOf, type PickedDocument } from './picked-document';

export function releaseThumbnails(files: PickedDocument[]): void {
  for (const { convertedSrc } of files) if (convertedSrc) URL.revokeObjectURL(convertedSrc);
}

/** The files picked for the open document. They are kept in memory only, so no passport stays behind on the device. */
@Injectable({ providedIn: 'root' })
export class PickedDocuments {
  private readonly utilityService = inject(UtilityService);
  private readonly files = signal<PickedDocument[]>([]);
  private sent?: PickedDocument[];

  readonly documentsEdit = this.files.asReadonly();
  /** The note that goes with them, as far as it is written. */
  note = '';
  /** One upload holds either images or PDFs. Undefined while there is no file. */
  readonly kind = computed(() => {
    const [first] = this.files();
    return first && kindOf(first.mediaType);
  });
  readonly documentFileSizeError = signal(false);

  /** The preview goes on showing files after their upload, but they are sent again only when something has changed. */
  get unsent(): PickedDocument[] {
    return this.files() === this.sent ? [] : this.files();
  }

  update(change: (files: PickedDocument[]) => PickedDocument[]): void {
    const before = this.files();
    const after = change(before);
    if (after.length === before.length && after.every((file, index) => file === before[index])) return;
    this.files.set(after);
    releaseThumbnails(before.filter((old) => !after.some((one) => one.convertedSrc === old.convertedSrc)));
  }

  markSent(files: PickedDocument[]): Promise<void> {
    this.sent = files;
    return this.removeCopies();
  }

  clear(): Promise<void> {
    this.sent = undefined;
    this.note = '';
    this.update(() => []);
    this.documentFileSizeError.set(false);
    return this.removeCopies();
  }

  /** A phone's PDF viewer needs a copy of the file in the app's folder. */
  private removeCopies(): Promise<void> {
    return this.utilityService.deleteDirectory();
  }
}
