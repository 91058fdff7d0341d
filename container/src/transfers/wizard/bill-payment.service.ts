/*
 * Sends a bill in a fixed order: validate, take over a changed date, let the customer decide on
 * what the bank objects to, prepare the signing, have it signed, then ask for the status. Later
 * steps need what earlier ones returned: orderId and lastUpdate from the validation, signId and
 * paymentId from the preparation. Nothing is returned when the customer may try again; otherwise
 * the result says how the payment ended. The loading and binding states and the guard against a
 * closed modal come from PaymentSteps.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import type { Amount } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { GeneralErrorHandlerService, IosSmartPunctuationParser } from '../../core';
import type { KeyValueListItem } from '../../core/contract';
import {
  type PayBillDestination,
  payBillSelectedDateUpdate,
  payBillStatusFailed,
  type PaymentSlipReference,
  type PreparePayBillRequest,
  type ValidatePayBillRequest,
  type ValidatePayBillResponse,
} from '../bill-data/contract';
import { CreatePayBillService } from '../bill-data/create-pay-bill.service';
import {
  fromWireDate,
  type SourceAccountKey,
  type TransferEndStatus,
  toWireDate,
  type WireDate,
} from '../transfer-data/contract';
import { FormattedDateService } from './formatted-date.service';
import { PaymentAlertsService } from './payment-alerts.service';
import { PaymentSteps } from './payment-steps';
import { SigningUtilService } from './signing-util.service';
import { numbersOf, TransferSummaryService } from './transfer-summary.service';

/** What the customer has chosen for a bill besides its slip and amount. */
export interface PayBillConfirmEvent {
  readonly sourceAccount: SourceAccountKey;
  readonly sourceAccountName: string;
  readonly sourceAccountText: string;
  readonly destinationAccountText?: string;
  /**
   * The epoch counts seconds, as getFormattedDate expects when the receipt is made.
   */
  readonly date: Pick<WireDate, 'epoch'>;
}
interface PayBillResult {
  readonly endStatus: TransferEndStatus;
  /**
   * Left out when the bank has named a reason for failure, which an alert then explains.
   */
  readonly receipt?: readonly KeyValueListItem[];
}

/** Which slips take a message to the recipient, name him, or carry a payment id. */
export const takesMessage = (cardType: string) => ['01', '73', '75'].includes(cardType);
const namesCreditor = (cardType: string) => ['71', '73', '75'].includes(cardType);
/**
 * Tells by exclusion: a type that is not listed, such as '71', counts as one with a payment id.
 */
const hasPaymentId = (cardType: string) => !['01', '73'].includes(cardType);

/** Takes a bill from the customer's confirmation to its end. */
@Injectable()
export class BillPaymentService extends PaymentSteps {
  private readonly alerts = inject(PaymentAlertsService);
  private readonly bills = inject(CreatePayBillService);
  private readonly dates = inject(FormattedDateService);
  private readonly generalErrors = inject(GeneralErrorHandlerService);
  private readonly overlays = inject(Overlays);
  private readonly punctuation = inject(IosSmartPunctuationParser);
  private readonly signing = inject(SigningUtilService);
  private readonly store = inject(Store);
  private readonly summaries = inject(TransferSummaryService);
  private readonly translate = inject(TranslateService);

  /** Nothing when the bill was not sent: the customer may change it and confirm again. */
  async pay(event: PayBillConfirmEvent, bill: PayBillDestination, amount: Amount): Promise<PayBillResult | undefined> {
    const destination: PaymentSlipReference = {
      type: bill.cardType,
      paymentId: bill.paymentId,
      creditorId: bill.creditorId,
    };
    // Falsy when the type takes no message or the customer wrote none, and then the spread below
    // adds no field. With type '71' a text already typed is not sent and gets no row in the
    // receipt either.
    const message = takesMessage(bill.cardType) && event.destinationAccountText;
    // Can be replaced below, because the bank may answer with another date. The event's date has
    // only an epoch, so it goes through fromWireDate and toWireDate to become the date of the
    // request.
    let request: ValidatePayBillRequest = {
      sourceAccount: event.sourceAccount,
      sourceAccountText: this.punctuation.replaceSmartPunctuation(event.sourceAccountText),
      destination,
      amount,
      date: toWireDate(fromWireDate(event.date)),
      ...(message && { remittanceInformation: this.punctuation.replaceSmartPunctuation(message) }),
    };

    const validation = await this.ask(this.bills.paybillValidateService_validate(request));
    if (!validation) return this.fail();
    // The new date must reach the request before the receipt is built and the order sent, or these
    // would still name the old day. The store gets it as well, so that the choice kept there
    // agrees with what is paid.
    if (validation.newDate) {
      request = { ...request, date: validation.newDate };
      this.store.dispatch(payBillSelectedDateUpdate({ payload: fromWireDate(validation.newDate) }));
      const text = this.translate.instant('pay-bill.toast.date-changed') as string;
      this.overlays.showToast({ message: text, messageType: 'warning' });
    }
    // Without the customer's consent it ends here with no alert, since he has just decided
    // himself. A date taken over above stays changed.
    if (validation.hasError && !(await this.whileOpen(this.alerts.askAboutBill(validation)))) return undefined;

    const { orderId, lastUpdate } = validation;
    // Built before the signing, so that the later outcomes can return it. It reads the request and
    // not the event, and so shows the cleaned text and the date that the bank accepted.
    const receipt = this.createPayBillSummary(event.sourceAccountName, request, validation);
    // Binding starts only now: up to here nothing was ordered, and the customer could leave.
    return this.during(this.isBinding, () => this.signAndPay({ ...request, orderId, lastUpdate }, receipt));
  }

  private async signAndPay(
    order: PreparePayBillRequest,
    receipt: readonly KeyValueListItem[],
  ): Promise<PayBillResult | undefined> {
    const prepared = await this.ask(this.bills.paybillPaymentAndSigningService_initiatePaymentAndSigning(order));
    if (!prepared) return this.fail();

    const { signId, paymentId } = prepared;
    // Stays 'ERROR' unless the signing reports an error through the callback below. An outcome of
    // 'error' without that call therefore ends as 'ERROR', and one after it as 'PENDING', since
    // the bank may have the order.
    let failure: TransferEndStatus = 'ERROR';
    const title = this.translate.instant('pay-bill.sign.title') as string;
    const outcome = await this.whileOpen(
      this.signing.userSigning(title, signId, 'PAYBILL', (error) => {
        failure = 'PENDING';
        this.store.dispatch(payBillStatusFailed({ error }));
      }),
    );
    // A canceled signing is no end: the customer goes back to his choices without a receipt.
    if (outcome === 'canceled') return undefined;
    if (outcome === 'error') return { endStatus: failure, receipt };

    const { destination: paymentSlip, date, orderId, lastUpdate, amount } = order;
    const slip = { paymentId, paymentSlip, amount: amount.amount, date, orderId, lastUpdate };
    const status = await this.ask(this.bills.paybillStatusService_getStatus(slip));
    // The bill is signed: without an answer it may be paid all the same.
    if (!status) return { endStatus: 'PENDING', receipt };
    // An answer without messageEnum means success; with one, the payment has failed for that
    // reason.
    if (!status.messageEnum) return { endStatus: 'COMPLETED', receipt };
    this.showFailure(status.messageEnum);
    return { endStatus: 'ERROR' };
  }

  private createPayBillSummary(
    sourceAccountName: string,
    { sourceAccount, sourceAccountText, destination, amount, date, remittanceInformation }: ValidatePayBillRequest,
    { fee, creditorName }: ValidatePayBillResponse,
  ): KeyValueListItem[] {
    const { type, creditorId, paymentId } = destination;
    // Each row is a label with its values. For type '73' the recipient is the creditor's name and
    // the payment id is blank; for '01' the recipient is the creditor id, again without a payment
    // id; for '71' the name and the payment id both show.
    const rows: [label: string, ...values: (string | null | undefined)[]][] = [
      ['amount', this.summaries.getFormattedAmount(amount)],
      ['fee', this.summaries.getFormattedAmount(fee)],
      ['source-account', sourceAccountName, numbersOf(sourceAccount)],
      ['text', sourceAccountText],
      ['date', this.dates.getFormattedDate(date.epoch)],
      ['recipient', namesCreditor(type) ? creditorName : creditorId],
      ['type', type],
      ['payment-id', hasPaymentId(type) ? paymentId : ''],
      ['creditor-id', creditorId],
      ['message', remittanceInformation],
    ];
    // The first value alone decides whether a row stays: an empty, null or undefined one removes
    // it. Later values that are missing become empty texts, so the source account keeps its row
    // without numbers.
    return rows
      .filter(([, first]) => first)
      .map(([label, ...values]) => ({
        key: this.translate.instant(`pay-bill.summary.${label}`) as string,
        values: values.map((value) => value ?? ''),
        isLoud: label === 'amount' || label === 'recipient',
      }));
  }

  private showFailure(messageEnum: string): void {
    const key = `transfer-and-pay-bill.errors.${messageEnum}`;
    // Not awaited: the result goes back to the caller while the alert is still open.
    void this.alerts.handleStatusDetails({ title: { key: `${key}.title` }, message: { key: `${key}.explainText` } });
  }

  /**
   * Returns undefined, so that callers can warn the customer and stop in one statement.
   */
  private fail(): undefined {
    this.generalErrors.showGeneralAlert();
  }
}
