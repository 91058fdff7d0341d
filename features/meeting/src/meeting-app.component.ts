import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MeetingApiService } from './meeting-api.service';

/**
 * Opens the modal at once when the application is shown as an element, instead of being called by another application.
 */
@Component({
  selector: 'boo-meeting-app',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MeetingAppComponent {
  constructor() {
    void inject(MeetingApiService).openModal();
  }
}
