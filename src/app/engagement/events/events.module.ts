import type { Routes } from '@angular/router';
import { exampleUrl } from '@app/core/base/routing/example-url';
import { EventsDetailsComponent } from './events-details.component';
import { EventsComponent } from './events.component';

export const EventsModule: Routes = [
  { path: '', component: EventsComponent },
  {
    path: 'events-details',
    component: EventsDetailsComponent,
    data: exampleUrl('/home/events/events-details?eventId=E3&eventType=Hybrid%20Event', {
      signedIn: '/home/events/events-details',
    }),
  },
];
