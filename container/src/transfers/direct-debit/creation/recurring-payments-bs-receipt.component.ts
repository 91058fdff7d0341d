import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState } from '@tx-q7700/kit';
import {
  bsAgreementInitialize,
  bsCreateAnotherAndResetForm,
  bsCreateSignBundleInitialize,
  getAgreementSaved,
} from '../contract';

/** What became of a signed agreement, once the bank has said so. */
@Component({
  selector: 'tmq-recurring-payments-bs-receipt',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitEmptyState, TranslatePipe],
  template: `
    @if (agreementSaved()) {
      <kit-empty-state
        themeColor="success"
        iconName="verify"
        [title]="'recurring-payments.receipt.successTitle' | translate"
        [subtitle]="'recurring-payments.receipt.successSubtitle' | translate"
      >
        <button kitButton attentionLevel="2" data-testid="create-another" (click)="onCreateAnother()">
          {{ 'recurring-payments.receipt.create' | translate }}
        </button>
      </kit-empty-state>
    } @else if (agreementSaved() === null) {
      <kit-empty-state
        themeColor="danger"
        iconName="warning"
        [title]="'recurring-payments.receipt.errorTitle' | translate"
        [subtitle]="'recurring-payments.receipt.errorSubtitle' | translate"
      />
      <div class="kit-center">
        <button kitButton attentionLevel="2" data-testid="create-another" (click)="onCreateAnother()">
          {{ 'recurring-payments.receipt.tryAgain' | translate }}
        </button>
      </div>
    }
  `,
})
export class RecurringPaymentsBsReceiptComponent {
  private readonly store = inject(Store);
  protected readonly agreementSaved = this.store.selectSignal(getAgreementSaved);

  protected onCreateAnother(): void {
    this.store.dispatch(bsCreateAnotherAndResetForm({ payload: true }));
    this.store.dispatch(bsCreateSignBundleInitialize());
    this.store.dispatch(bsAgreementInitialize());
  }
}
