/*
 * Wraps the meeting card with a fixed set of translation keys and passes its click on under
 * another name. Opening the booking service is left to the parent.
 */
import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { MeetingCardComponent } from './meeting-card.component';

/** Offers a meeting that is booked with the external service. */
@Component({
  selector: 'tmq-ms-bookings-card',
  imports: [MeetingCardComponent],
  template: `<tmq-meeting-card [texts]="texts" (selected)="msBookingsCardClick.emit()" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MSBookingsCardComponent {
  readonly msBookingsCardClick = output();

  /**
   * The card translates these itself, so they must stay keys, not finished texts.
   */
  protected readonly texts = {
    header: 'contact.bookMeeting.header',
    body: 'contact.bookMeeting.body',
    subtitle: 'contact.bookMeeting.card.subTitle',
  };
}
