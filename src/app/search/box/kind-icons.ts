import { addIcons } from 'ionicons';
import { bookOutline, businessOutline, newspaperOutline, ribbonOutline } from 'ionicons/icons';

/** Registers the icons that `KIND_LOOKS` names. */
export const addKindIcons = (): void =>
  addIcons({ bookOutline, businessOutline, newspaperOutline, ribbonOutline });
