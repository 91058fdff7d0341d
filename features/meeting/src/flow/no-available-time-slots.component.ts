/*
 * Tells the customer, with a warning icon, a title and a subtitle, that no meeting can be offered.
 * It is pure display, without inputs, outputs or state.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { KitEmptyState } from '@tx-q7700/kit';
import { BooTextPipe } from '../gateway/boo-text.pipe';

@Component({
  selector: 'boo-no-available-time-slots',
  imports: [BooTextPipe, KitEmptyState],
  template: `
    <kit-empty-state
      iconName="warning"
      themeColor="warning"
      [title]="'meeting.noMeetings.title' | booText"
      [subtitle]="'meeting.noMeetings.subtitle' | booText"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoAvailableTimeSlotsComponent {}
