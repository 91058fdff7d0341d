/*
 * Turns method calls into load actions on the store, so that callers need not know the actions.
 * The methods return nothing: the loaded configuration, or the error, ends up in the filter state.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import type { Given } from '@tx-q7700/corvelle-sdk';
import { AdditionalLoanFilterActions, LoanListOptionsFilterActions } from './contract';

/** Loads the choices that the customer has in the filter. */
@Injectable({ providedIn: 'root' })
export class FilterConfigurationFacade {
  private readonly store = inject(Store);

  loadAdditionalLoanFilterConfiguration(): void {
    this.store.dispatch(AdditionalLoanFilterActions.load());
  }

  loadLoanListOptionsFilterConfiguration(propertyNo: string, documentId: string, loanId?: Given): void {
    this.store.dispatch(LoanListOptionsFilterActions.load({ propertyNo, documentId, loanId }));
  }
}
