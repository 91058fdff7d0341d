/*
 * Maps the empty path to the contact page and provides the booking store on the route, not in the
 * component.
 */
import type { Routes } from '@angular/router';
import { bookMeetingStore } from './book-meeting/book-meeting.store';
import { ContactPageComponent } from './page/contact-page.component';

export const contactRoutes: Routes = [{ path: '', component: ContactPageComponent, providers: bookMeetingStore }];
