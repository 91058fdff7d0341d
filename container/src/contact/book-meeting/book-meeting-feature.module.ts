import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { BookMeetingWebviewComponent } from './book-meeting-webview.component';
import { bookMeetingStore } from './book-meeting.store';

/** Meetings by the outside booking service; the modal that leads here has an address of its own beside the pages. */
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
