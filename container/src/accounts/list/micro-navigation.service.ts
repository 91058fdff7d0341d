/*
 * Opens account details as a modal through the host's account API, while the other methods build a
 * path and dispatch it as a Go action that is given the current Location. Ids go into a path only
 * after percent-encoding.
 */
import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { ApiAcquisitionService, PressService } from '@tx-q7700/corvelle-sdk';
import { ACCOUNT_APPLICATION_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { Go } from '../../core/contract';

/** Opens the pages that accounts link to, such as cards and the budget. */
@Injectable({ providedIn: 'root' })
export class MicroNavigationService {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly location = inject(Location);
  private readonly presses = inject(PressService);
  private readonly store = inject(Store);

  async goToAccountDetails(publicId: string): Promise<void> {
    // The result may be undefined, and then the optional call opens no modal and the promise still
    // resolves.
    const accounts = await this.presses.unlessCustomerLeft(this.apis.getApi(ACCOUNT_APPLICATION_API));
    await accounts?.openAccountDetailsModal(publicId);
  }

  goToCardList(): void {
    this.go('/../../cards');
  }

  goToCardDetails(cardId: string): void {
    // Encoding keeps the id within one path segment: a/b becomes a%2Fb.
    this.go(`../card-details/${encodeURIComponent(cardId)}`);
  }

  goToAccountTransactions(publicId: string): void {
    this.go(`../transactions/${encodeURIComponent(publicId)}`);
  }

  goToBudget(budgetId: string): void {
    this.go(`../budget/${encodeURIComponent(budgetId)}`);
  }

  private go(path: string): void {
    this.store.dispatch(Go.withRelativeUrl(path, this.location));
  }
}
