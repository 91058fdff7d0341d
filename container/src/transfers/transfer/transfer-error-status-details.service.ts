/*
 * Turns a refused answer into a title and a message for the customer, preferring the app's texts
 * for `messageEnum`. Other statuses give undefined.
 */
import { Injectable } from '@angular/core';
import { type ErrorStatusDetails, TransferEndStatus, type TransferStatusResponse } from './records';

/** Finds the texts that explain why the bank has refused a transfer. */
@Injectable({ providedIn: 'root' })
export class TransferErrorStatusDetailsService {
  mapTransferConfirmResponseToErrorStatusDetails(response: TransferStatusResponse): ErrorStatusDetails | undefined {
    const details = this.mapTransferStatusCallResponseToErrorStatusDetails(response);
    // Reached by a refusal without `messageEnum`: the bank's message then appears under a general
    // title. Without a message either, there are no details.
    if (details || response.status !== TransferEndStatus.ERROR || !response.message) return details;
    return {
      title: { key: 'transfer.error.error-title' },
      message: { text: response.message },
      ...linkOf(response),
    };
  }

  mapTransferStatusCallResponseToErrorStatusDetails(response: TransferStatusResponse): ErrorStatusDetails | undefined {
    if (response.status !== TransferEndStatus.ERROR || !response.messageEnum) return undefined;
    const prefix = `transfer-and-pay-bill.errors.${response.messageEnum}`;
    // For a `messageEnum` of "ABC" the title's key is "transfer-and-pay-bill.errors.ABC.title".
    // The bank's message goes along as the fallback text.
    return {
      title: { key: `${prefix}.title` },
      message: { key: `${prefix}.explainText`, text: response.message },
      ...linkOf(response),
    };
  }
}

const linkOf = ({ explainPageLink }: TransferStatusResponse) => (explainPageLink ? { explainPageLink } : {});
