import { inject } from '@angular/core';
import type { CardDisputeOptions } from '@tx-q7700/corvelle-sdk/host-apis';
import { ModalRef } from '@tx-q7700/kit';

/** Returns the transaction for which the modal was opened. */
export const disputedTransaction = () => inject(ModalRef).componentProps as CardDisputeOptions;
