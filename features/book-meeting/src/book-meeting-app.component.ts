import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { BookMeetingApiService } from './book-meeting-api.service';

/**
 * Opens the modal at once when the application is shown as an element, instead of being called by another application.
 */
@Component({
  selector: 'cx2-book-meeting-app',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BookMeetingAppComponent {
  constructor() {
    void inject(BookMeetingApiService).openModal({});
  }
}
