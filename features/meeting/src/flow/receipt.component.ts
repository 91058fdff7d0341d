/*
 * Confirms that the meeting is booked, with room for content of the parent above the button. The
 * button closes the topmost overlay directly instead of emitting an event, so the component
 * expects to be shown in one.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { KitButton, KitOutcome, Overlays } from '@tx-q7700/kit';
import { BooTextPipe } from '../gateway/boo-text.pipe';

@Component({
  selector: 'boo-receipt',
  imports: [BooTextPipe, KitButton, KitOutcome],
  template: `
    <kit-outcome
      outcome="done"
      [title]="'meeting.receipt.title' | booText"
      [subtitle]="'meeting.receipt.subTitle' | booText"
    >
      <ng-content />
      <button kitButton size="lg" (click)="close()">{{ 'meeting.receipt.button' | booText }}</button>
    </kit-outcome>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReceiptComponent {
  private readonly overlays = inject(Overlays);

  protected close(): void {
    void this.overlays.closeTopmost();
  }
}
