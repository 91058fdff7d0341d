import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { KitButton, KitEmptyState, Overlays } from '@tx-q7700/kit';
import { BooTextPipe } from '../gateway/boo-text.pipe';

@Component({
  selector: 'boo-receipt',
  imports: [BooTextPipe, KitButton, KitEmptyState],
  template: `
    <kit-empty-state
      iconName="verify"
      themeColor="success"
      [title]="'meeting.receipt.title' | booText"
      [subtitle]="'meeting.receipt.subTitle' | booText"
    >
      <button kitButton size="lg" (click)="close()">{{ 'meeting.receipt.button' | booText }}</button>
    </kit-empty-state>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReceiptComponent {
  private readonly overlays = inject(Overlays);

  protected close(): void {
    void this.overlays.closeTopmost();
  }
}
