/*
 * Shows one recurring transfer, chosen by the `paymentNo` of the route, from two parts of the
 * store: its entry in the list of transfers and its separately requested details. Loading and
 * retrying just dispatch actions; the answers come back through the selectors that the fields are
 * built on. Deleting is left to `RecurringTransferDeletionService`, while a local flag keeps a
 * second attempt from starting before the first has ended.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import {
  KitButton,
  KitCard,
  KitFailed,
  KitIcon,
  KitLoadingOverlay,
  KitPage,
  KitPlaceholder,
  loadInView,
} from '@tx-q7700/kit';
import { filter, map } from 'rxjs';
import {
  getRecurringTransferDetails,
  getRecurringTransferDetailsHasError,
  getRecurringTransferDetailsRequest,
  getTransferDeletion,
  getTransfers,
  overviewLoadRecurringPayments,
} from '../contract';
import { toDetailRows } from '../detail-rows';
import { RecurringPaymentsDetailsComponent } from '../elements/recurring-payments-details.component';
import { RecurringTransferDeletionService } from './recurring-transfer-deletion.service';
import { PaymentDetailsHeaderComponent } from '../elements/payment-details-header.component';

/** The page of a recurring transfer. The customer can delete the transfer here. */
@Component({
  selector: 'tmq-recurring-payments-transfer-details',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    KitButton,
    KitCard,
    KitFailed,
    KitIcon,
    KitLoadingOverlay,
    KitPage,
    KitPlaceholder,
    RecurringPaymentsDetailsComponent,
    PaymentDetailsHeaderComponent,
    TranslatePipe,
  ],
  templateUrl: './recurring-payments-transfer-details.component.html',
})
export class RecurringPaymentsTransferDetailsComponent {
  private readonly deletion = inject(RecurringTransferDeletionService);
  private readonly store = inject(Store);
  private readonly paymentNo = inject(ActivatedRoute).snapshot.paramMap.get('paymentNo') ?? '';

  /** Comes from the overview, which has the receiver and the amount. */
  protected readonly transfer = computed(() => this.transfers().find(({ paymentNo }) => paymentNo === this.paymentNo));
  /**
   * Declared after `transfer`, which reads it. That works because a computed runs its function at
   * the first read, when the fields have been set.
   */
  private readonly transfers = this.store.selectSignal(getTransfers);
  /**
   * Holds back missing details, so `detailLines$` needs no check. `transferDetails` is undefined
   * until the first details arrive and then keeps the last ones, even if the store drops them.
   */
  private readonly transferDetails$ = this.store
    .select(getRecurringTransferDetails(this.paymentNo))
    .pipe(filter((details) => !!details));
  protected readonly transferDetails = toSignal(this.transferDetails$);
  protected readonly detailLines$ = this.transferDetails$.pipe(
    map(({ detailLines = [] }) => toDetailRows(detailLines)),
  );
  protected readonly hasError = this.store.selectSignal(getRecurringTransferDetailsHasError(this.paymentNo));
  private readonly transferDeletion = this.store.selectSignal(getTransferDeletion);
  /**
   * The store knows the deletion of one transfer at a time, so its number is compared: a deletion
   * that runs for another transfer doesn't block this page.
   */
  protected readonly isLoadingTransferDeletion = computed(() => {
    const { transferId, behaviors } = this.transferDeletion();
    return behaviors.loading && transferId === this.paymentNo;
  });

  private readonly isDeleting = signal(false);

  constructor() {
    loadInView(() => {
      // Reload the overview, too, because the amount comes from there.
      if (this.transferDetails()) this.store.dispatch(overviewLoadRecurringPayments());
      // May follow the same request from the resolver. The effect uses `switchMap`, so the later
      // request replaces the earlier one.
      this.tryAgain();
    });
  }

  protected tryAgain(): void {
    this.store.dispatch(getRecurringTransferDetailsRequest({ paymentNo: this.paymentNo }));
  }

  protected async onConfirmDeleteRecurringTransferClick(): Promise<void> {
    if (this.isDeleting()) return;
    this.isDeleting.set(true);
    // `finally` also releases the flag when the deletion rejects, for example because the details
    // are missing. Otherwise the button would stay dead until the page is built anew.
    await this.deletion.confirmAndDelete(this.paymentNo).finally(() => this.isDeleting.set(false));
  }
}
