/*
 * Draws a selectable row with a header, a body and a subtitle, and reports a click on it. The
 * wording comes in through `texts` and the reaction is left to the parent, so the row isn't tied
 * to one way of booking.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitAvatar, KitIcon, KitItem } from '@tx-q7700/kit';

/** A row that offers a meeting. */
@Component({
  selector: 'tmq-meeting-card',
  imports: [KitAvatar, KitIcon, KitItem, TranslatePipe],
  template: `
    <kit-item selectable disclosure="arrow-more" (click)="selected.emit()">
      <kit-avatar slot="start" size="sm" themeColor="light"><kit-icon name="calendar" /></kit-avatar>
      <h2>{{ texts().header | translate }}</h2>
      <p>{{ texts().body | translate }}</p>
      <p>{{ texts().subtitle | translate }}</p>
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MeetingCardComponent {
  /** Translation keys. */
  readonly texts = input.required<Readonly<Record<'header' | 'body' | 'subtitle', string>>>();
  /**
   * Carries no value, so a parent with several cards must bind each one separately to tell them
   * apart.
   */
  readonly selected = output();
}
