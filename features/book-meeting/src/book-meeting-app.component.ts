import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { BookMeetingApiService } from './book-meeting-api.service';

/** Asks for a meeting where no other application does. */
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
