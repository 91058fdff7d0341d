/*
 * Takes a recurring transfer from the customer's input to the bank's final answer. The input is
 * turned into one request, which is validated, summarised for confirmation and then sent with the
 * order id from the validation. A signature is asked for only if the bank requires it, and after
 * that the status is read. The steps run strictly in sequence through the `OrderSteps` callbacks,
 * since later ones need ids that earlier ones return. The receipt is shared with the outside
 * through a signal.
 */
import { inject, Injectable, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import type { Amount, OrderSteps } from '@tx-q7700/corvelle-sdk';
import { map, tap } from 'rxjs';
import type { KeyValueListItem } from '../../../core/contract';
import {
  type AccountRecord,
  type DestinationAccount,
  errorStatusDetailsCreate,
  fromWireDateMilli,
  namePayment,
  outcomeOf,
  type RecurringTransferRequest,
  type ShadowAccountRecord,
  toDestinationReference,
  toSourceReference,
  type TransferIntervalType,
  type TransferStatusResponse,
  type WireDateMilli,
} from '../contract';
import { TransferErrorStatusDetailsService } from '../transfer-error-status-details.service';
import { RecurringTransferService } from '../transfer-gateway';
import { ConfirmationModalService } from './confirmation-modal.service';
import { FormattedDateService } from './formatted-date.service';
import { intervalTypeKey } from './interval-keys';
import type { Payment, Receipt } from './payment';
import { PaymentAlertsService } from './payment-alerts.service';
import { describeDestination, numbersOf, TransferSummaryService } from './transfer-summary.service';

/**
 * The choices made in the form. The source can be narrowed to a shadow account, and `startDate`
 * holds milliseconds, unlike the seconds that the date texts are made from.
 */
interface RecurringTransferInput {
  readonly amount: Amount;
  readonly selectedSourceAccount: AccountRecord;
  readonly selectedSourceShadowAccount?: ShadowAccountRecord;
  readonly sourceAccountText: string;
  readonly intervalType: TransferIntervalType;
  readonly startDate: WireDateMilli;
  readonly selectedDestination: DestinationAccount;
  readonly destinationAccountText: string;
  readonly destinationAccountName: string;
}
/** Creates a recurring transfer: all steps from the confirmation to the bank's answer. */
@Injectable()
export class CreateRecurringTransferService implements Payment {
  private readonly alerts = inject(PaymentAlertsService);
  private readonly dates = inject(FormattedDateService);
  private readonly errorDetails = inject(TransferErrorStatusDetailsService);
  private readonly modals = inject(ConfirmationModalService);
  private readonly store = inject(Store);
  private readonly summaries = inject(TransferSummaryService);
  private readonly transfers = inject(RecurringTransferService);
  private readonly translate = inject(TranslateService);

  readonly nameKey = 'recurring-payments.transfer-details.order';
  /**
   * Undefined until the validation is done. It is set before the customer confirms, so a value
   * here doesn't mean that the bank has accepted the transfer.
   */
  readonly receipt = signal<Receipt | undefined>(undefined);

  async validateConfirmAndCreate(steps: OrderSteps, input: RecurringTransferInput): Promise<TransferStatusResponse> {
    const { prepare, need, sign, send, ask } = steps;
    // Built once and used for the validation, the summary and the order, so the customer confirms
    // the same data that is sent.
    const request = toRequest(input);
    const validation = await prepare(this.transfers.validateTransfer(request));
    // Waits for the customer's response to the alert before the summary is shown.
    if (validation.hasError) await need(this.alerts.askAboutTransfer(validation));

    const { amount, destinationAccountName, startDate } = input;
    const items = this.summarise(input, request);
    // `describePayment` is given seconds, hence the division: 86,400,000 milliseconds become
    // 86,400.
    const happened = this.summaries.describePayment(
      amount,
      destinationAccountName,
      startDate.epochMilli / 1000,
      'transfer.summary.starts',
    );
    this.receipt.set({ items, happened });
    // Must be awaited before `send`, because the next call creates the transfer at the bank.
    await this.modals.confirm(steps, items);
    const { paymentId, signRequired } = await send(
      this.transfers.createTransfer({ ...request, orderId: validation.orderId }),
    );
    // The text to sign is prepared from the `paymentId`, which exists only once the transfer has
    // been created. Without a required signature, the flow goes straight to the status.
    if (signRequired) {
      const { signId } = await prepare(this.transfers.prepareSigning({ paymentId }));
      await sign({ title: this.translate.instant('transfer.sign.title') as string, signId, signType: 'TRANSFER' });
    }
    // `explain` runs before `namePayment`, so the error details are derived from the answer as the
    // bank gave it.
    const status$ = this.transfers.getTransferStatus({ paymentId }).pipe(
      tap((answer) => this.explain(answer)),
      map((answer) => namePayment(answer, paymentId)),
    );
    return ask(status$, outcomeOf);
  }

  /**
   * Puts the details of an error in the store. Answers that have no such details leave the store
   * unchanged.
   */
  private explain(answer: TransferStatusResponse): void {
    const errorStatusDetails = this.errorDetails.mapTransferConfirmResponseToErrorStatusDetails(answer);
    if (errorStatusDetails) this.store.dispatch(errorStatusDetailsCreate({ errorStatusDetails }));
  }

  /**
   * Lists the rows in the order in which they are passed to the drawer and kept for the receipt.
   * Account numbers are read from `request`, while names and texts come from the input.
   */
  private summarise(input: RecurringTransferInput, request: RecurringTransferRequest): KeyValueListItem[] {
    const { selectedSourceAccount: account, selectedSourceShadowAccount: part, selectedDestination } = input;
    const row = (label: string, ...values: string[]): KeyValueListItem => ({
      key: this.translate.instant(label) as string,
      values,
    });
    // Consists of several strings, which are spread below so that they become separate values of
    // one row.
    const recipient = describeDestination(
      selectedDestination.type,
      input.destinationAccountName,
      request.destinationAccount,
    );
    return [
      { ...row('transfer.summary.amount', this.summaries.getFormattedAmount(input.amount)), isLoud: true },
      row('transfer.summary.from-account-name', part?.name ?? account.name, numbersOf(request.sourceAccount)),
      row('transfer.summary.source-account-text', input.sourceAccountText),
      row('transfer.summary.interval', this.tellInterval(input)),
      row('transfer.summary.first-transfer-date', this.dates.getFormattedDate(input.startDate.epochMilli / 1000)),
      { ...row('transfer.summary.destination-account-name', ...recipient), isLoud: true },
      row('transfer.summary.destination-account-text', input.destinationAccountText),
    ];
  }

  private tellInterval({ intervalType, startDate }: RecurringTransferInput): string {
    // Read in UTC, since local time could give the day before or after. A start on the 15th gives
    // `day` 15 for the monthly text.
    const day = fromWireDateMilli(startDate).getUTCDate();
    const key =
      intervalType.id === 'MONTHLY_SPECIFIC_DATE' ? 'transfer.summary.monthly' : intervalTypeKey(intervalType.id);
    // `day` is passed for each interval type, although it is chosen with the monthly text in mind.
    return this.translate.instant(key, { day }) as string;
  }
}

/**
 * Without a selected shadow account, `shadowAccountId` is undefined and the reference is made from
 * the account alone. Only the id of the interval type is sent, not the whole object.
 */
const toRequest = (input: RecurringTransferInput): RecurringTransferRequest => ({
  sourceAccount: toSourceReference({
    ...input.selectedSourceAccount,
    shadowAccountId: input.selectedSourceShadowAccount?.id,
  }),
  destinationAccount: toDestinationReference(input.selectedDestination),
  amount: input.amount,
  sourceAccountText: input.sourceAccountText,
  destinationAccountText: input.destinationAccountText,
  intervalType: input.intervalType.id,
  startDate: input.startDate,
});
