import { inject, Injectable } from '@angular/core';
import type { ActivatedRouteSnapshot, Resolve } from '@angular/router';
import { Store } from '@ngrx/store';
import { CATEGORY_ID_PARAMETER } from '../../accounts/contract';
import {
  SpendingOverviewMainCategoriesActions,
  SpendingOverviewSubCategoriesActions,
  SpendingOverviewTransactionsActions,
} from './contract';

// Each has a page's data loaded while the page is already being opened.

@Injectable({ providedIn: 'root' })
export class SpendingOverviewResolver implements Resolve<void> {
  private readonly store = inject(Store);

  resolve(): void {
    this.store.dispatch(SpendingOverviewMainCategoriesActions.initialize());
  }
}

@Injectable({ providedIn: 'root' })
export class SpendingSubCategoriesResolver implements Resolve<void> {
  private readonly store = inject(Store);

  resolve({ params }: ActivatedRouteSnapshot): void {
    const mainCategoryId: string = params[CATEGORY_ID_PARAMETER];
    this.store.dispatch(SpendingOverviewSubCategoriesActions.initialize({ mainCategoryId }));
  }
}

@Injectable({ providedIn: 'root' })
export class SpendingTransactionsResolver implements Resolve<void> {
  private readonly store = inject(Store);

  resolve({ params }: ActivatedRouteSnapshot): void {
    const subCategoryId: string = params[CATEGORY_ID_PARAMETER];
    this.store.dispatch(SpendingOverviewTransactionsActions.initialize({ subCategoryId }));
  }
}
