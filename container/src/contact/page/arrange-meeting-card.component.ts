import { ChangeDetectionStrategy, Component } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { Subject, throttleTime } from 'rxjs';
import { MeetingCardComponent } from './meeting-card.component';

/** Offers a meeting with the adviser, at a place that the customer chooses. */
@Component({
  selector: 'tmq-arrange-meeting-card',
  imports: [MeetingCardComponent],
  template: `<tmq-meeting-card [texts]="texts" (selected)="presses.next()" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ArrangeMeetingCardComponent {
  protected readonly presses = new Subject<void>();
  /** Ignores the second click of a double click, which would open a second modal. */
  readonly arrangeMeetingCardClick = outputFromObservable(this.presses.pipe(throttleTime(500)));

  protected readonly texts = {
    header: 'contact.arrangeMeeting.header',
    body: 'contact.arrangeMeeting.body',
    subtitle: 'contact.arrangeMeeting.card.subTitle',
  };
}
