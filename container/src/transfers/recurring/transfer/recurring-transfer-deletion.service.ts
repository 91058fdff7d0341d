/*
 * Leads the customer through a deletion, from the check of the permissions to the closing toast,
 * and turns the round trip through the store into a promise that the page can await. The loaded
 * details decide whether the customer is asked, is told why it can't be done, or sees nothing at
 * all. The answer is then reduced to a code, where no code means deleted. That code picks the
 * toast and decides whether the lists are told and the page is left.
 */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { isRefused } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { filter, firstValueFrom } from 'rxjs';
import { recurringPaymentsChanged } from '../../transfer/contract';
import {
  getRecurringTransferDetails,
  recurringTransferDelete,
  recurringTransferDeleteFailed,
  recurringTransferDeleteResponse,
} from '../contract';

/** Deletes a recurring transfer after the customer has confirmed. */
@Injectable({ providedIn: 'root' })
export class RecurringTransferDeletionService {
  private readonly actions$ = inject(Actions);
  private readonly navigation = inject(NavController);
  private readonly overlays = inject(Overlays);
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);

  /** Deletes the transfer whose page is open. Resolves when the outcome has been shown. */
  async confirmAndDelete(paymentNo: string): Promise<void> {
    // Reads the details once and doesn't load them, so they must be in the store before the call;
    // otherwise it rejects.
    const details = this.store.selectSignal(getRecurringTransferDetails(paymentNo))();
    if (!details) throw new Error('Transfer details not available');
    const { allowedToCancel, canBeCanceled } = details.fixedTransferPermissions;
    if (!allowedToCancel) return;
    // Just an explicit `false` leads to the explanation. If the value is absent, the customer is
    // asked.
    if (canBeCanceled === false) return this.explain(details.cancelDialogMessage);
    if (!(await this.ask(details.cancelDialogMessage))) return;

    // Kept from before the request, so that a customer who has gone elsewhere meanwhile isn't
    // pulled away. The way back cuts the address at `/transfer/`: `/payments/transfer/42` leads to
    // `/payments`.
    const page = this.router.url;
    // `firstValueFrom` subscribes at once, so it listens before the request is dispatched below.
    // The actions aren't replayed: an answer that came before the subscription would be missed and
    // the promise would stay pending. The filter skips answers about other transfers.
    const answer = firstValueFrom(
      this.actions$.pipe(
        ofType(recurringTransferDeleteResponse, recurringTransferDeleteFailed),
        filter(({ transferId }) => transferId === paymentNo),
      ),
    );
    this.store.dispatch(recurringTransferDelete({ transferId: paymentNo }));
    const outcome = await answer;
    // A response can carry a `messageEnum` as well, and then the transfer counts as not deleted.
    // Of the failures, just those that `isRefused` recognises are certain; the others leave the
    // outcome open.
    const code =
      outcome.type === recurringTransferDeleteResponse.type
        ? outcome.transferDeletion.messageEnum
        : isRefused(outcome.error)
          ? 'REFUSED'
          : 'UNKNOWN';
    const transfer = { transferName: details.name };
    if (code) this.warn(code, transfer);
    else {
      const message = this.translateKey('recurring-payments.deletion.complete', transfer);
      this.overlays.showToast({ message, messageType: 'success' });
    }
    // If the outcome is unknown, the transfer may have been deleted, so reload the overview then, too.
    if (!code || code === 'UNKNOWN') this.store.dispatch(recurringPaymentsChanged());
    // Replaces the address, so that "back" doesn't lead to the deleted transfer.
    if (!code && this.router.url === page)
      await this.navigation.navigateBack(page.replace(/\/transfer\/.*$/, ''), { replaceUrl: true });
  }

  private ask(message: string): Promise<boolean> {
    return this.overlays.showAlert({
      title: this.translateKey('recurring-payments.deletion.confirm.title'),
      message,
      okBtn: { text: this.translateKey('recurring-payments.deletion.confirm.okBtn'), isDestructive: true },
      cancelBtn: this.translateKey('recurring-payments.deletion.confirm.cancelBtn'),
      icon: { name: 'trash', themeColor: 'danger' },
    });
  }

  private async explain(message: string): Promise<void> {
    await this.overlays.showAlert({
      title: this.translateKey('recurring-payments.deletion.confirm.title'),
      message,
      okBtn: this.translateKey('recurring-payments.deletion.acknowledge.okBtn'),
    });
  }

  private warn(code: string, transfer: object): void {
    // Relies on `instant` giving back the key itself when there is no text for it. For a code
    // `LOCKED` without a text, the comparison below finds
    // `recurring-payments.deletion.errors.LOCKED` unchanged and takes the text for `REFUSED`.
    const key = `recurring-payments.deletion.errors.${code}`;
    const text = this.translateKey(key, transfer);
    // The bank may send a code that the app has no text for yet.
    const message = text === key ? this.translateKey('recurring-payments.deletion.errors.REFUSED', transfer) : text;
    this.overlays.showToast({ message, messageType: 'warning' });
  }

  private translateKey(key: string, parameters?: object): string {
    return this.translate.instant(key, parameters) as string;
  }
}
