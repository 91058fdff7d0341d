import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState } from '@tx-q7700/kit';

@Component({
  selector: 'tmq-activate-card-receipt',
  imports: [KitButton, KitEmptyState, TranslatePipe],
  host: { role: 'status' },
  template: `
    <kit-empty-state
      size="page"
      themeColor="success"
      iconName="checkmark-selected"
      [title]="'activate-card.receipt-header' | translate"
      [subtitle]="'activate-card.receipt-text-block' | translate"
    >
      <button kitButton (click)="modalCloseEvent.emit()">{{ 'activate-card.receipt-button-ok' | translate }}</button>
    </kit-empty-state>
  `,
  styles: ':host { display: block }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ActivateCardReceiptComponent {
  readonly modalCloseEvent = output();
}
