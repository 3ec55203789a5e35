import type { LayoutSlot } from '@app/core/api/component-data/layout-slots';

export const EVENT_SLOTS = {
  about: ['event-listing', 1, 'app-module-events', 1],
  myEvents: ['event-listing', 1, 'app-module-events', 2],
  discover: ['event-listing', 1, 'app-module-events', 3],
  header: ['event-detail', 1, 'app-module-header', 1],
  overview: ['event-detail', 2, 'app-module-content-hub', 1],
  institutions: ['event-detail', 2, 'app-module-content-hub', 2],
} satisfies Record<string, LayoutSlot>;
