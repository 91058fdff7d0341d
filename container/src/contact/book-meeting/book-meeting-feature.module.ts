import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { BookMeetingWebviewComponent } from './book-meeting-webview.component';
import { bookMeetingStore } from './book-meeting.store';

/**
 * Lets the customer book a meeting with an external service. The modal that opens this page has its own route
 * elsewhere.
 */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', pathMatch: 'full', redirectTo: '/tmq/contact' },
      { path: 'webview', component: BookMeetingWebviewComponent },
    ]),
  ],
  providers: bookMeetingStore,
})
export class BookMeetingFeatureModule {}
