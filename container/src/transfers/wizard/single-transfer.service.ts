/*
 * Takes a transfer through the bank's validation and then either asks the customer to confirm it
 * or prepares it for signing. A press on confirm requests the clearing time options anew, reads
 * the transfer and has it validated; the response then decides on a date warning, an alert and
 * whether a signature is needed. Requests leave as store actions and their results come back
 * through selectors, so the waits pass over calls that are still loading. Later steps read the
 * transfer from the facade again, because the earlier ones can change what was chosen.
 */
import { inject, Injectable, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { type Amount, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { combineLatest, filter, map, type Observable, of, switchMap } from 'rxjs';
import { GeneralErrorHandlerService } from '../../core';
import type { KeyValueListItem } from '../../core/contract';
import { ClearingTimeOptionsUtil } from '../transfer-data/clearing-time-options.util';
import {
  confirmTransferRequest,
  dismissTransferValidation,
  fromWireDate,
  getClearingTimeOptions,
  getDestinationAccount,
  getExpressTransferSelected,
  getSelectedClearingTimeOption,
  getSelectedDestination,
  getShownSourceAccount,
  getTransferDate,
  getTransferValidation,
  prepareTransferRequest,
  type TransferRequest,
  type TransferValidationResponse,
  validateTransferRequest,
} from '../transfer-data/contract';
import { TransferRequestFacade } from '../transfer-data/transfer-request.facade';
import { ConfirmationModalService } from './confirmation-modal.service';
import { PaymentAlertsService } from './payment-alerts.service';
import { PaymentSteps } from './payment-steps';
import { TransferSummaryService } from './transfer-summary.service';

/** Takes a single transfer from the customer's choices to his confirmation; the store carries it to its end. */
@Injectable()
export class SingleTransferService extends PaymentSteps {
  private readonly alerts = inject(PaymentAlertsService);
  private readonly clearingTimes = inject(ClearingTimeOptionsUtil);
  private readonly facade = inject(TransferRequestFacade);
  private readonly generalErrors = inject(GeneralErrorHandlerService);
  private readonly modals = inject(ConfirmationModalService);
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);
  private readonly summaries = inject(TransferSummaryService);
  private readonly telemetry = inject(TelemetryService);
  private readonly translate = inject(TranslateService);

  /** Of the express transfer that the customer has chosen. */
  userAcceptedFee?: Amount;
  /** The customer has confirmed before, and nobody knows what came of it. */
  readonly isOutcomeUnknown = signal(false);
  /**
   * Isn't set back to false, so one instance dispatches the confirm action at most once.
   */
  private hasDispatchedConfirmAction = false;

  /** Nothing until the transfer is complete. */
  readonly receipt$: Observable<readonly KeyValueListItem[] | undefined> = combineLatest([
    this.facade.transferForValidation$,
    this.store.select(getTransferDate),
    this.store.select(getShownSourceAccount),
    this.store.select(getDestinationAccount),
    this.store.select(getSelectedDestination),
    this.store.select(getSelectedClearingTimeOption),
  ]).pipe(
    switchMap(([transfer, date, source, account, destination, option]) =>
      transfer && date && option
        ? this.summaries.createTransferSummary$(transfer, date, source?.name ?? '', account, destination, option)
        : of(undefined),
    ),
  );

  async onConfirmSingleTransfer(): Promise<void> {
    // Only reading and validating run within this loading phase; the questions to the customer
    // come after it.
    const response = await this.during(this.isLoading, async () => {
      const transfer = await this.readTransfer();
      return transfer && this.validate(transfer);
    });
    if (response) await this.handleTransferValidationResponse(response);
  }

  private async validate(transfer: TransferRequest): Promise<TransferValidationResponse | undefined> {
    this.store.dispatch(validateTransferRequest({ transfer }));
    // The selector emits its current state at once. Dispatching before this wait, and passing over
    // a loading call, keeps the result of a former validation from being taken for this one.
    const validation = await this.whileOpen(
      this.store.select(getTransferValidation).pipe(filter((call) => !call.isLoading)),
    );
    if (!validation.response) this.generalErrors.showGeneralAlert();
    return validation.response;
  }

  private async handleTransferValidationResponse(response: TransferValidationResponse): Promise<void> {
    // The clearing time options depend on the date, so they are requested again for the one now in
    // the store. The transfer returned here is only tested; it is read afresh below.
    if (response.dateChanged) {
      this.warn('transfer.toast.system-changed-date');
      if (!(await this.during(this.isLoading, () => this.readTransfer()))) return;
    }
    // An error in the response doesn't end the attempt by itself: the customer's answer to the
    // alert decides.
    if (response.hasError && !(await this.whileOpen(this.alerts.askAboutTransfer(response)))) return;
    const transfer = await this.whileOpen(this.facade.transferForValidation$);
    if (!transfer) return;
    if (!response.signRequired) return this.showTransferConfirmationModal(response);
    const { orderId, lastUpdate } = response;
    // `orderId` and `lastUpdate` come from the validation and, spread last, replace any that the
    // transfer already has.
    this.store.dispatch(prepareTransferRequest({ transfer: { ...transfer, orderId, lastUpdate } }));
    await this.checkIfTransferFeeHasChanged();
  }

  private async showTransferConfirmationModal({ asString }: TransferValidationResponse): Promise<void> {
    // `receipt$` gives undefined while transfer, date or option is missing, so this waits for a
    // list with at least one row.
    const receipt = await this.whileOpen(this.receipt$.pipe(filter((rows) => !!rows?.length)));
    const isConfirmed = await this.whileOpen(this.modals.showConfirmationModal(receipt!));
    if (!isConfirmed) this.store.dispatch(dismissTransferValidation());
    else if (this.hasDispatchedConfirmAction) {
      // A second confirmation sends nothing, since the first may have gone through; it is only
      // tracked, and the outcome is marked as unknown.
      this.telemetry.trackMessage(
        'transfer-and-paybill.component: Superfluous call to transfer/confirm suppressed. JIRA: tmq2b-1161',
      );
      this.isOutcomeUnknown.set(true);
    } else {
      // Set before the dispatch, so that nothing the action sets off can find it still false.
      this.hasDispatchedConfirmAction = true;
      this.store.dispatch(confirmTransferRequest({ asString }));
    }
  }

  /**
   * Concerns only an express transfer with an accepted fee. If 25 was accepted and the option now
   * costs 30, the customer is told of 30, which becomes the accepted fee, so the next check with
   * 30 stays silent.
   */
  private async checkIfTransferFeeHasChanged(): Promise<void> {
    const option = await this.whileOpen(this.store.select(getSelectedClearingTimeOption));
    if (option?.clearingTimeOptionCode !== 'EXP' || !this.userAcceptedFee) return;
    if (option.fee.amount === this.userAcceptedFee.amount) return;
    this.userAcceptedFee = option.fee;
    this.warn('transfer.toast.fee-is-changed', { fee: this.summaries.getFormattedAmount(option.fee) });
  }

  /** With what the bank says now about the way there; nothing, and a word to the customer, when it can't go as chosen. */
  private async readTransfer(): Promise<TransferRequest | undefined> {
    // Must be read before the options are requested: new options can take the express choice away,
    // and only the comparison further down reveals that.
    const wasExpress = await this.whileOpen(this.store.select(getExpressTransferSelected));
    const date$ = this.store.select(getTransferDate).pipe(map((date) => date && fromWireDate(date)));
    this.clearingTimes.requestClearingTimeOptions(date$, true);
    const options = await this.whileOpen(
      this.store.select(getClearingTimeOptions).pipe(filter((call) => !call.isLoading)),
    );
    if (options.error) return undefined;
    // Express before and not after means that the choice is gone: the customer is told, and the
    // attempt ends instead of going on with a slower transfer.
    if (wasExpress && !(await this.whileOpen(this.store.select(getExpressTransferSelected)))) {
      this.warn('transfer.toast.express-not-possible');
      return undefined;
    }
    const transfer = await this.whileOpen(this.facade.transferForValidation$);
    if (!transfer) this.generalErrors.showGeneralToast();
    return transfer;
  }

  /**
   * `values` fill the placeholders of the translated text, such as `fee`. `instant` doesn't wait
   * for translations that are still loading.
   */
  private warn(key: string, values?: object): void {
    const message = this.translate.instant(key, values) as string;
    this.overlays.showToast({ message, messageType: 'warning' });
  }
}
