/*
 * Supplies the event, scholarship and rewards widgets. The two rewards widgets are separate
 * entries with separate imports, so a list has to name both of them to show both.
 */
import type { WidgetLoaders } from '../widget-loader';

export const engagementWidgets: WidgetLoaders = {
  EventsComponent: async () => (await import('@app/engagement/events/events.component')).EventsComponent,
  ScholarshipComponent: async () =>
    (await import('@app/engagement/scholarships/scholarship.component')).ScholarshipComponent,
  KestrinZesoraHeaderComponent: async () =>
    (await import('@app/engagement/rewards/kestrin-zesora-header.component')).KestrinZesoraHeaderComponent,
  KestrinAndZesoraComponent: async () =>
    (await import('@app/engagement/rewards/kestrin-and-zesora.component')).KestrinAndZesoraComponent,
};
