/*
 * Reads the categories, assigns them to transactions, and handles the consent to categorization.
 * Reading the categories has an effect that later calls depend on: the reader remembers which ids
 * came as numbers, and `asSentByBank` uses this when several transactions are changed at once.
 */
import { inject, Injectable } from '@angular/core';
import { understand } from '@tx-q7700/corvelle-sdk';
import { map, type Observable, of, switchMap } from 'rxjs';
import { PermissionGroup, PermissionsService } from '../../consents';
import type { CategorizationConsentStatus, Category } from '../contract';
import { asSentByBank, categories, consentStatus } from './answers';
import { TransactionsEndpoints } from './transactions-endpoints';
import { TransactionsGateway } from './transactions-gateway';

@Injectable({ providedIn: 'root' })
export class TransactionCategoryService {
  private readonly gateway = inject(TransactionsGateway);

  getAllCategories(): Observable<{ mainCategories: readonly Category[] }> {
    return this.gateway.get(TransactionsEndpoints.getTransactionCategories.getEndpoint()).pipe(understand(categories));
  }

  /**
   * Both ids are in the path, where a number and its text look the same, so the category id needs
   * no conversion here.
   */
  updateCategory(transactionId: string, categoryId: string): Observable<{ id: string; postingId: string }> {
    const endpoint = TransactionsEndpoints.updateTransactionCategory.getEndpoint(transactionId, categoryId);
    return this.gateway.put(endpoint, {});
  }

  /**
   * The category id is in the body, where 12 and "12" differ. Call `getAllCategories` before this,
   * so that numeric ids are known.
   */
  updateMultipleTransactionCategories(categoryId: string, transactionIds: readonly string[]): Observable<unknown> {
    const endpoint = TransactionsEndpoints.updateMultipleTransactionCategories.getEndpoint();
    return this.gateway.put(endpoint, { categoryId: asSentByBank(categoryId), transactionIds });
  }
}

/** Reads and changes the customer's consent that the bank categorizes his transactions. */
@Injectable({ providedIn: 'root' })
export class CategorizationConsentService {
  private readonly gateway = inject(TransactionsGateway);
  private readonly endpoints = TransactionsEndpoints.spending.consent;
  private readonly permissions = inject(PermissionsService);

  /** If this answer doesn't say whether the customer has consented, ask for the list of all consents. */
  getStatus(): Observable<CategorizationConsentStatus> {
    // Only an undefined `isOptedIn` leads to the second request; false is a proper answer and is
    // returned as it is. The second request supplies just the yes or no, so `consentDate` still
    // comes from the first answer and may be undefined.
    return this.gateway.get(this.endpoints.status.getEndpoint()).pipe(
      understand(consentStatus),
      switchMap(({ isOptedIn, consentDate }) =>
        isOptedIn === undefined
          ? this.permissions
              .checkIfPermissionsRequired(PermissionGroup.CATEGORIZATION)
              .pipe(map(({ valid }) => ({ isOptedIn: valid, consentDate })))
          : of({ isOptedIn, consentDate }),
      ),
    );
  }

  /**
   * Accepting and revoking use the same address with an empty body; only the `accept` parameter
   * differs.
   */
  acceptConsent(): Observable<unknown> {
    return this.gateway.post(this.endpoints.update.getEndpoint(true), {});
  }

  revokeConsent(): Observable<unknown> {
    return this.gateway.post(this.endpoints.update.getEndpoint(false), {});
  }
}
