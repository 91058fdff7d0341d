import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitEmptyState } from '@tx-q7700/kit';

/** Stands in place of the receipt when nobody can tell yet what became of the payment. */
@Component({
  selector: 'app-receipt-failed',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitEmptyState, TranslatePipe],
  template: `
    @let key = 'create-payment.views.receipt-failed.empty-state';
    <kit-empty-state
      iconName="warning"
      themeColor="warning"
      data-testid="generic-error-empty-state"
      [title]="key + '.title' | translate"
      [subtitle]="key + '.subtitle' | translate"
    />
  `,
})
export class ReceiptFailedComponent {}
