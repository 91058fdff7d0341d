/*
 * Validates a repeating transfer, has the customer confirm a summary, creates it, has it signed if
 * the bank asks for that, and reads its status. The request is built once from the input and
 * reused with the orderId that the validation returned; the paymentId from the creation then leads
 * to signing and status. A result that is not completed sends the customer back to his choices,
 * while a completed one carries an end status and the summary. Loading, binding and the guard
 * against a closed modal come from PaymentSteps.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type Amount, isRefused } from '@tx-q7700/corvelle-sdk';
import { catchError, of } from 'rxjs';
import { GeneralErrorHandlerService } from '../../core';
import type { KeyValueListItem } from '../../core/contract';
import {
  type AccountRecord,
  type CreateRecurringTransferRequest,
  type DestinationAccount,
  type RecurringTransferRequest,
  type ShadowAccountRecord,
  toDestinationReference,
  toSourceReference,
  type TransferEndStatus,
  type TransferIntervalType,
  type TransferStatusResponse,
  type WireDateMilli,
} from '../transfer-data/contract';
import { TransferErrorStatusDetailsService } from '../transfer-data/transfer-error-status-details.service';
import { RecurringTransferService } from '../transfer-data/transfer-gateway';
import { ConfirmationModalService } from './confirmation-modal.service';
import { FormattedDateService } from './formatted-date.service';
import { PaymentAlertsService } from './payment-alerts.service';
import { PaymentSteps } from './payment-steps';
import { SigningUtilService } from './signing-util.service';
import { describeDestination, numbersOf, TransferSummaryService } from './transfer-summary.service';

interface RecurringTransferInput {
  readonly amount: Amount;
  readonly selectedSourceAccount: AccountRecord;
  /**
   * When present, the money comes from this part of the account: its name replaces the account's
   * in the summary, and its id goes into the source reference.
   */
  readonly selectedSourceShadowAccount?: ShadowAccountRecord;
  readonly sourceAccountText: string;
  readonly intervalType: TransferIntervalType;
  /**
   * Counted in milliseconds and sent as it is; only the summary turns it into seconds.
   */
  readonly startDate: WireDateMilli;
  readonly selectedDestination: DestinationAccount;
  readonly destinationAccountText: string;
  readonly destinationAccountName: string;
}
interface RecurringTransferResult {
  /** The wizard shows how it ended; else the customer may change his choices and confirm again. */
  readonly completed: boolean;
  readonly endStatus?: TransferEndStatus;
  readonly summary?: readonly KeyValueListItem[];
  /** The bank's answer behind it. */
  readonly status?: TransferStatusResponse;
}

/**
 * Shared by the refusals and the failures that leave the customer free to confirm again.
 */
const stopped: RecurringTransferResult = { completed: false };

/** Takes a transfer that repeats from the customer's choices to its end. */
@Injectable()
export class CreateRecurringTransferService extends PaymentSteps {
  private readonly alerts = inject(PaymentAlertsService);
  private readonly dates = inject(FormattedDateService);
  private readonly errorDetails = inject(TransferErrorStatusDetailsService);
  private readonly generalErrors = inject(GeneralErrorHandlerService);
  private readonly modals = inject(ConfirmationModalService);
  private readonly signing = inject(SigningUtilService);
  private readonly summaries = inject(TransferSummaryService);
  private readonly transfers = inject(RecurringTransferService);
  private readonly translate = inject(TranslateService);

  async validateConfirmAndCreate(input: RecurringTransferInput): Promise<RecurringTransferResult> {
    const request = toRequest(input);
    const validation = await this.ask(this.transfers.validateTransfer(request));
    if (!validation) return this.fail();
    // The bank's objections come before the summary, so that nobody confirms a transfer that he
    // then gives up.
    if (validation.hasError && !(await this.whileOpen(this.alerts.askAboutTransfer(validation)))) return stopped;

    const summary = this.summarise(input, request);
    const isConfirmed = await this.whileOpen(this.modals.showConfirmationModal(summary));
    // Both an answer of false and a closed drawer, which gives undefined, stop here; nothing has
    // been created yet.
    if (!isConfirmed) return stopped;
    const { orderId } = validation;
    // From here the bank may act, so binding holds until create has returned, whichever way it
    // ends.
    return this.during(this.isBinding, () => this.create({ ...request, orderId }, summary));
  }

  private async create(
    order: CreateRecurringTransferRequest,
    summary: readonly KeyValueListItem[],
  ): Promise<RecurringTransferResult> {
    const end = (endStatus: TransferEndStatus) => ({ completed: true, endStatus, summary });
    // The failure becomes a value inside the pipe because ask turns every rejection into
    // undefined, and the difference between a refusal and a lost answer would be gone.
    const created = await this.ask(
      this.transfers
        .createTransfer(order)
        // The bank may have it all the same, unless it has said no.
        .pipe(catchError((failure: unknown) => of(isRefused(failure) ? ('ERROR' as const) : ('PENDING' as const)))),
    );
    // A text is the end status made from a failure: a refusal gives 'ERROR', a broken line
    // 'PENDING'. Undefined means that the call ended without a value, which proves no refusal and
    // so counts as 'PENDING' too.
    if (!created || typeof created === 'string') return end(created ?? 'PENDING');
    const { paymentId, signRequired } = created;
    // Without a required signature the status is asked for straight away.
    if (signRequired) {
      const prepared = await this.ask(this.transfers.prepareSigning({ paymentId }));
      if (!prepared) return this.fail();
      let failure: TransferEndStatus = 'ERROR';
      const title = this.translate.instant('transfer.sign.title') as string;
      // The callback runs when the signing reports an error, and changes what an outcome of
      // 'error' ends as from 'ERROR' to 'PENDING'.
      const signing = this.signing.userSigning(title, prepared.signId, 'TRANSFER', () => (failure = 'PENDING'));
      const outcome = await this.whileOpen(signing);
      if (outcome === 'canceled') return stopped;
      if (outcome === 'error') return end(failure);
    }
    const answer = await this.ask(this.transfers.getTransferStatus({ paymentId }));
    // The transfer exists by now, so silence leaves its end open and does not make it a failure.
    if (!answer) return end('PENDING');
    const reason = this.errorDetails.mapTransferConfirmResponseToErrorStatusDetails(answer);
    // Not awaited: the wizard can show the end while the alert explains the reason.
    if (reason) void this.alerts.handleStatusDetails(reason);
    // The end status is the bank's own. Should its answer lack a paymentId, the one from the
    // creation fills in, so that the status still names the payment.
    return { ...end(answer.status), status: { ...answer, paymentId: answer.paymentId ?? paymentId } };
  }

  /**
   * Warns the customer and gives the result that lets him try again.
   */
  private fail(): RecurringTransferResult {
    this.generalErrors.showGeneralAlert();
    return stopped;
  }

  /**
   * Account numbers come from the request, so that the customer confirms the references that are
   * sent; names and texts come from the input.
   */
  private summarise(input: RecurringTransferInput, request: RecurringTransferRequest): KeyValueListItem[] {
    const { selectedSourceAccount: account, selectedSourceShadowAccount: part, selectedDestination } = input;
    const row = (label: string, ...values: string[]): KeyValueListItem => ({
      key: this.translate.instant(`transfer.summary.${label}`) as string,
      values,
    });
    const recipient = describeDestination(
      selectedDestination.type,
      input.destinationAccountName,
      request.destinationAccount,
    );
    // These rows stay even when a text is empty. The date formatter wants seconds, hence the
    // division: 1735603200000 becomes 1735603200, which is shown as "31.12.2024".
    return [
      { ...row('amount', this.summaries.getFormattedAmount(input.amount)), isLoud: true },
      row('from-account-name', part?.name ?? account.name, numbersOf(request.sourceAccount)),
      row('source-account-text', input.sourceAccountText),
      row(
        'interval',
        this.translate.instant(`transfer.select-interval.type.labels.${input.intervalType.id}`) as string,
      ),
      row('first-transfer-date', this.dates.getFormattedDate(input.startDate.epochMilli / 1000)),
      { ...row('destination-account-name', ...recipient), isLoud: true },
      row('destination-account-text', input.destinationAccountText),
    ];
  }
}

/**
 * Of the interval type only the id is sent. Without a shadow account shadowAccountId is undefined,
 * and the reference is made from the account alone.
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
