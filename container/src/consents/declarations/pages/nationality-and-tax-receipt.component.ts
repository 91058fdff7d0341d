import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState, KitPage } from '@tx-q7700/kit';
import { Go } from '../../../core/contract';

/** The agreement is signed, but the bank still misses a taxpayer's number. */
@Component({
  selector: 'tmq-nationality-and-tax-receipt',
  imports: [KitButton, KitEmptyState, KitPage, TranslatePipe],
  template: `
    <kit-page hideBackButton [title]="'enrollment.nationality-and-tax.receipt-modal.title' | translate">
      <kit-empty-state
        class="kit-fill"
        iconName="verify"
        themeColor="success"
        [title]="'enrollment.nationality-and-tax.receipt-modal.subtitle' | translate"
        [subtitle]="'enrollment.nationality-and-tax.receipt-modal.description' | translate"
      >
        <button kitButton size="lg" (click)="finish()">
          {{ 'enrollment.nationality-and-tax.ok-button-text' | translate }}
        </button>
      </kit-empty-state>
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NationalityAndTaxReceiptComponent {
  private readonly store = inject(Store);

  protected finish(): void {
    this.store.dispatch(Go.withUrl('/tmq/'));
  }
}
