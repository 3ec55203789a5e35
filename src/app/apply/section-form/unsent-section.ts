import type { UnsentInput } from '@app/core/base/forms/unsent-input';
import type { SamHistoryEntry } from '@wire/application';
import type { SamSectionQuery } from '../apply-navigation';

/** The name under which a new job or degree was sent last. Its response may have been lost. */
export const SENT_AS = 'sentAs';

/** What was typed into a section, or into one entry of it, and is not saved yet: the changed fields by question id. */
export const unsentSection = (unsentInput: UnsentInput, { sectionId, index }: SamSectionQuery) =>
  unsentInput.of<string>(`application/${sectionId}/${index ?? 'new'}`);

/** The section form refuses a second entry with the same name, so that the name tells which one it is. */
export const entryName = ({ degreeName, designation }: Partial<SamHistoryEntry>): string =>
  (degreeName || designation || '').toLowerCase();
