import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MeetingApiService } from './meeting-api.service';

/** Books a meeting where no other application does. */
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
