/*
 * Takes a transfer through validation and then down one of two paths: a confirmation drawer
 * followed by sending, or signing followed by a status request. The steps passed in by the caller
 * control the waiting and cancelling, while the store holds the date, accounts and clearing time
 * that each step reads. Clearing times are reloaded before validation, so the fee and the express
 * choice can change on the way, and both are compared with their earlier values. The receipt is
 * built from the same store state.
 */
import { inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { type Amount, type OrderSteps } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { combineLatest, filter, map, of, switchMap } from 'rxjs';
import { GeneralErrorHandlerService, isDefined } from '../../../core';
import { injectCall } from '../ask-store';
import { ClearingTimeOptionsUtil } from '../clearing-time-options.util';
import {
  confirmTransferFailed,
  confirmTransferRequest,
  confirmTransferResponse,
  fromWireDate,
  getClearingTimeOptions,
  getDestinationAccount,
  getExpressTransferSelected,
  getSelectedClearingTimeOption,
  getSelectedDestination,
  getShownSourceAccount,
  getTransferDate,
  namePayment,
  outcomeOf,
  prepareTransferFailed,
  prepareTransferRequest,
  prepareTransferResponse,
  type TransferRequest,
  transferStatusFailed,
  transferStatusRequest,
  type TransferStatusResponse,
  transferStatusResponse,
  validateTransferFailed,
  validateTransferRequest,
  validateTransferResponse,
} from '../contract';
import { TransferRequestFacade } from '../transfer-request.facade';
import { ConfirmationModalService } from './confirmation-modal.service';
import { PaymentAlertsService } from './payment-alerts.service';
import type { Payment, Receipt } from './payment';
import { TransferSummaryService } from './transfer-summary.service';

/** Makes a single transfer: all steps from the confirmation to the bank's answer. */
@Injectable()
export class SingleTransferService implements Payment {
  private readonly alerts = inject(PaymentAlertsService);
  private readonly call = injectCall();
  private readonly clearingTimes = inject(ClearingTimeOptionsUtil);
  private readonly facade = inject(TransferRequestFacade);
  private readonly generalErrors = inject(GeneralErrorHandlerService);
  private readonly modals = inject(ConfirmationModalService);
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);
  private readonly summaries = inject(TransferSummaryService);
  private readonly translate = inject(TranslateService);
  /**
   * Read before and after the clearing times are reloaded, to notice that express is no longer
   * selected.
   */
  private readonly isExpress = this.store.selectSignal(getExpressTransferSelected);
  /** Keeps the previous option while the next one is loading. */
  private readonly clearingTime = toSignal(this.store.select(getSelectedClearingTimeOption).pipe(filter(isDefined)));

  readonly nameKey = 'transfer.order';

  /**
   * Emits first when all six sources have emitted, and again on each change. switchMap drops a
   * summary that is still being built from older values.
   */
  private readonly receipt$ = combineLatest([
    this.facade.transferForValidation$,
    this.store.select(getTransferDate),
    this.store.select(getShownSourceAccount),
    this.store.select(getDestinationAccount),
    this.store.select(getSelectedDestination),
    this.store.select(getSelectedClearingTimeOption),
  ]).pipe(
    switchMap(([transfer, date, source, account, destination, option]) => {
      // An incomplete payment gives undefined instead of a partial receipt. Accounts and
      // destination may be missing: the source name then becomes an empty text.
      if (!transfer || !date || !option) return of(undefined);
      const happened = this.summaries.describePayment(transfer.amount, account?.name, date.epoch);
      return this.summaries
        .createTransferSummary$(transfer, date, source?.name ?? '', account, destination, option)
        .pipe(map((items): Receipt => ({ items, happened })));
    }),
  );
  /**
   * Undefined until the first complete receipt, as the Payment interface requires.
   */
  readonly receipt = toSignal(this.receipt$);

  async transfer(steps: OrderSteps): Promise<TransferStatusResponse> {
    const { prepare, need, sign, send, ask } = steps;
    // Must be read before readTransfer reloads the options, or the new fee would be compared with
    // itself.
    const seenFee = this.clearingTime()?.fee;
    let transfer = await this.readTransfer(steps);
    const { response } = await prepare(
      this.call(validateTransferRequest({ transfer }), validateTransferResponse, validateTransferFailed),
    );
    // The transfer read above was built before the date changed, so it is read again for the
    // prepare request further down.
    if (response.dateChanged) {
      this.warn('transfer.toast.system-changed-date');
      transfer = await this.readTransfer(steps);
    }
    // For a blocking problem the answer is false whichever button is pressed, so need never
    // receives true.
    if (response.hasError) await need(this.alerts.askAboutTransfer(response));

    const { asString, orderId, lastUpdate, signRequired } = response;
    // Without signing, the confirmation drawer is where the customer agrees, so it must come
    // before the request is sent.
    if (!signRequired) {
      // The receipt can still be undefined here, so this waits for the first one that has rows.
      const receipt = await prepare(this.receipt$.pipe(filter((rows) => rows !== undefined)));
      await this.modals.confirm(steps, receipt.items);
      const confirmed$ = this.call(
        confirmTransferRequest({ asString }),
        confirmTransferResponse,
        confirmTransferFailed,
      );
      // The inner response is the bank's answer to the confirmation and hides the outer one, while
      // orderId still comes from the validation.
      return send(confirmed$.pipe(map(({ response }) => namePayment(response, orderId))), outcomeOf);
    }

    this.checkIfTransferFeeHasChanged(seenFee);
    // orderId and lastUpdate come from the validation and are spread last, so they win over fields
    // of the same name in the transfer.
    const prepared = await prepare(
      this.call(
        prepareTransferRequest({ transfer: { ...transfer, orderId, lastUpdate } }),
        prepareTransferResponse,
        prepareTransferFailed,
      ),
    );
    const { signId, paymentId } = prepared.response;
    // signId identifies what is signed, while paymentId is kept for the status request, which is
    // made only after signing has finished.
    await sign({ title: this.translateKey('transfer.sign.title'), signId, signType: 'TRANSFER' });
    const status$ = this.call(transferStatusRequest({ paymentId }), transferStatusResponse, transferStatusFailed);
    return ask(status$.pipe(map((answer) => answer.response)), outcomeOf);
  }

  /**
   * Warns only for the express option and compares amounts, not currencies. If 20 was seen and the
   * reload gives 30, the toast shows 30. If no fee was seen before, an express fee of 30 also
   * warns. It informs without stopping the payment.
   */
  private checkIfTransferFeeHasChanged(seenFee: Amount | undefined): void {
    const { clearingTimeOptionCode, fee } = this.clearingTime() ?? {};
    if (clearingTimeOptionCode !== 'EXP' || !fee || fee.amount === seenFee?.amount) return;
    this.warn('transfer.toast.fee-is-changed', { fee: this.summaries.getFormattedAmount(fee) });
  }

  /**
   * Reloads the clearing times and returns the transfer. If it is no longer possible as chosen, tells the customer and
   * cancels.
   */
  private async readTransfer({ prepare, need }: OrderSteps): Promise<TransferRequest> {
    // Has to be saved before the reload, because isExpress follows the store and may be false
    // afterwards.
    const wasExpress = this.isExpress();
    const date$ = this.store.select(getTransferDate).pipe(map((date) => date && fromWireDate(date)));
    this.clearingTimes.requestClearingTimeOptions(date$, true);
    // Waits for the end of loading, whether it succeeded or not. A failure arrives as a value with
    // an error, not as an exception, so the next line has to test it.
    const options = await prepare(this.store.select(getClearingTimeOptions).pipe(filter((call) => !call.isLoading)));
    await need(!options.error);
    const isPossible = !wasExpress || this.isExpress();
    // The toast comes before need, since need ends the run when express was lost and nothing after
    // it would execute.
    if (!isPossible) this.warn('transfer.toast.express-not-possible');
    await need(isPossible);
    const transfer = await prepare(this.facade.transferForValidation$);
    // A missing transfer gets a general message first, then need cancels on the undefined value.
    if (!transfer) this.generalErrors.showGeneralToast();
    return need(transfer);
  }

  private warn(key: string, values?: object): void {
    this.overlays.showToast({ message: this.translateKey(key, values), messageType: 'warning' });
  }

  private translateKey(key: string, values?: object): string {
    return this.translate.instant(key, values) as string;
  }
}
