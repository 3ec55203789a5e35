import { inject, Injectable } from '@angular/core';
import { Popups } from '../../base/overlay/popups';

const LABELS = { privacy: 'Privacy policy', terms: 'Terms & Conditions', pics: 'PICS' };

export type LegalTextKind = keyof typeof LABELS;

/** Opens the legal texts that everybody may read at any time. */
@Injectable({ providedIn: 'root' })
export class LegalTexts {
  private readonly popups = inject(Popups);

  /** Resolves once the popup is open. */
  async open(kind: LegalTextKind): Promise<void> {
    const { LegalTextComponent } = await import('./legal-text.component');
    await this.popups.showModal(LegalTextComponent, { label: LABELS[kind], inputs: { kind } });
  }
}
