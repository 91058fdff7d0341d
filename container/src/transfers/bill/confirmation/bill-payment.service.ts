import { inject, Injectable, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import type { Amount, OrderSteps } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { IosSmartPunctuationParser } from '../../../core';
import type { KeyValueListItem } from '../../../core/contract';
import { fromWireDate, outcomeOf, type SourceAccountKey, toWireDate, type WireDate } from '../../transfer/contract';
import { FormattedDateService } from '../../transfer/modal/formatted-date.service';
import type { Payment, Receipt } from '../../transfer/modal/payment';
import { PaymentAlertsService } from '../../transfer/modal/payment-alerts.service';
import { numbersOf, TransferSummaryService } from '../../transfer/modal/transfer-summary.service';
import {
  type PayBillDestination,
  payBillSelectedDateUpdate,
  type PayBillStatusResponse,
  type PaymentSlipReference,
  type ValidatePayBillRequest,
  type ValidatePayBillResponse,
} from '../contract';
import { CreatePayBillService } from '../create-pay-bill.service';

/** The customer's choices for a bill, besides the slip and the amount. */
export interface PayBillConfirmEvent {
  readonly sourceAccount: SourceAccountKey;
  readonly sourceAccountName: string;
  readonly sourceAccountText: string;
  readonly destinationAccountText?: string;
  readonly date: Pick<WireDate, 'epoch'>;
}

/** These functions tell which types of slips have a message to the recipient, a creditor's name or a payment id. */
export const takesMessage = (cardType: string) => ['01', '73', '75'].includes(cardType);
const namesCreditor = (cardType: string) => ['71', '73', '75'].includes(cardType);
const hasPaymentId = (cardType: string) => !['01', '73'].includes(cardType);

/** Pays a bill: all steps from the confirmation to the bank's answer. */
@Injectable()
export class BillPaymentService implements Payment {
  private readonly alerts = inject(PaymentAlertsService);
  private readonly bills = inject(CreatePayBillService);
  private readonly dates = inject(FormattedDateService);
  private readonly overlays = inject(Overlays);
  private readonly punctuation = inject(IosSmartPunctuationParser);
  private readonly store = inject(Store);
  private readonly summaries = inject(TransferSummaryService);
  private readonly translate = inject(TranslateService);

  readonly nameKey = 'pay-bill.order';
  readonly receipt = signal<Receipt | undefined>(undefined);

  async pay(
    { prepare, need, sign, ask }: OrderSteps,
    event: PayBillConfirmEvent,
    bill: PayBillDestination,
    amount: Amount,
  ): Promise<PayBillStatusResponse> {
    const destination: PaymentSlipReference = {
      type: bill.cardType,
      paymentId: bill.paymentId,
      creditorId: bill.creditorId,
    };
    const message = takesMessage(bill.cardType) && event.destinationAccountText;
    let request: ValidatePayBillRequest = {
      sourceAccount: event.sourceAccount,
      sourceAccountText: this.punctuation.replaceSmartPunctuation(event.sourceAccountText),
      destination,
      amount,
      date: toWireDate(fromWireDate(event.date)),
      ...(message && { remittanceInformation: this.punctuation.replaceSmartPunctuation(message) }),
    };

    const validation = await prepare(this.bills.paybillValidateService_validate(request));
    if (validation.newDate) {
      request = { ...request, date: validation.newDate };
      this.store.dispatch(payBillSelectedDateUpdate({ payload: fromWireDate(validation.newDate) }));
      const text = this.translate.instant('pay-bill.toast.date-changed') as string;
      this.overlays.showToast({ message: text, messageType: 'warning' });
    }
    if (validation.hasError) await need(this.alerts.askAboutBill(validation));

    this.receipt.set({
      items: this.createPayBillSummary(event.sourceAccountName, request, validation),
      happened: this.summaries.describePayment(amount, validation.creditorName || bill.creditorId, request.date.epoch),
    });
    const { orderId, lastUpdate } = validation;
    const { signId, paymentId } = await prepare(
      this.bills.paybillPaymentAndSigningService_initiatePaymentAndSigning({ ...request, orderId, lastUpdate }),
    );
    await sign({ title: this.translate.instant('pay-bill.sign.title') as string, signId, signType: 'PAYBILL' });
    const slip = { paymentSlip: destination, amount: amount.amount, date: request.date };
    return ask(this.bills.paybillStatusService_getStatus({ paymentId, ...slip, orderId, lastUpdate }), outcomeOf);
  }

  private createPayBillSummary(
    sourceAccountName: string,
    { sourceAccount, sourceAccountText, destination, amount, date, remittanceInformation }: ValidatePayBillRequest,
    { fee, creditorName }: ValidatePayBillResponse,
  ): KeyValueListItem[] {
    const { type, creditorId, paymentId } = destination;
    const rows: [label: string, ...values: (string | null | undefined)[]][] = [
      ['pay-bill.summary.amount', this.summaries.getFormattedAmount(amount)],
      ['pay-bill.summary.fee', this.summaries.getFormattedAmount(fee)],
      ['pay-bill.summary.source-account', sourceAccountName, numbersOf(sourceAccount)],
      ['pay-bill.summary.text', sourceAccountText],
      ['pay-bill.summary.date', this.dates.getFormattedDate(date.epoch)],
      ['pay-bill.summary.recipient', namesCreditor(type) ? creditorName : creditorId],
      ['pay-bill.summary.type', type],
      ['pay-bill.summary.payment-id', hasPaymentId(type) ? paymentId : ''],
      ['pay-bill.summary.creditor-id', creditorId],
      ['pay-bill.summary.message', remittanceInformation],
    ];
    return rows
      .filter(([, first]) => first)
      .map(([label, ...values]) => ({
        key: this.translate.instant(label) as string,
        values: values.map((value) => value ?? ''),
        isLoud: label === 'pay-bill.summary.amount' || label === 'pay-bill.summary.recipient',
      }));
  }
}
