/*
 * Shows the title at once and adds the receipt card when the given Observable emits a payment; the
 * async pipe subscribes and unsubscribes.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle } from '@tx-q7700/kit';
import type { Observable } from 'rxjs';
import type { Payment } from '../contract';
import { ReceiptCardComponent } from './receipt-card.component';

/** Shows the details of a payment in a modal. */
@Component({
  selector: 'app-key-value-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AsyncPipe, KitTitle, ReceiptCardComponent, TranslatePipe],
  template: `
    <kit-title>{{ 'create-payment.views.details-summary.title' | translate }}</kit-title>
    @if (payment$() | async; as payment) {
      <app-receipt-card [payment]="payment" />
    }
  `,
})
export class PaymentSummaryComponent {
  /**
   * The template subscribes to it once. Until the first payment arrives, or if none ever does,
   * just the title is visible.
   */
  readonly payment$ = input.required<Observable<Payment>>();
}
