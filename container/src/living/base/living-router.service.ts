/*
 * Puts the base path in front of a fixed path and leaves the navigation to Angular's router.
 * Methods with parameters go through `navigate`, which takes them as `queryParams`; the ones
 * without go through `navigateByUrl`. The returned promise is the router's own, so it tells
 * whether the navigation succeeded.
 */
import { inject, Injectable } from '@angular/core';
import { type NavigationExtras, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import type { Given } from '@tx-q7700/corvelle-sdk';
import { RoutingFallbackService } from '../../core';
import { selectRouteDataKey } from '../../core/contract';

/** Opens the pages about homes and loans, below the base path of the current page. */
@Injectable({ providedIn: 'root' })
export class LivingRouterService {
  private readonly fallback = inject(RoutingFallbackService);
  private readonly router = inject(Router);
  private readonly ownBasePath = inject(Store).selectSignal(selectRouteDataKey<string>('basePath'));

  navigate(path: string, extras?: NavigationExtras): Promise<boolean> {
    return this.router.navigate([this.basePath() + path], extras);
  }

  navigateByUrl(path: string, extras?: NavigationExtras): Promise<boolean> {
    // Angular's `navigateByUrl` ignores `queryParams` in the extras, so parameters have to be part
    // of `path`.
    return this.router.navigateByUrl(this.basePath() + path, extras);
  }

  navigateToLivingSite(): Promise<boolean> {
    return this.navigateByUrl('/living/site');
  }

  navigateToLoanDetails(
    propertyNo: string,
    documentId: string | undefined,
    loanId: Given | undefined,
    accountNo: string | undefined,
    accessToRefinance = true,
  ): Promise<boolean> {
    // The router leaves out parameters that are undefined, so a loan without a `loanId` gets an
    // address without it.
    return this.navigate('/living/loan-details', {
      queryParams: { propertyNo, documentId, loanId, accountNo, accessToRefinance },
    });
  }

  navigateToNewLoanListOptions(propertyNo: string): Promise<boolean> {
    return this.navigate('/living/new-loan-list-options', { queryParams: { propertyNo } });
  }

  navigateToLoanListOptions(propertyNo: string, documentId: string): Promise<boolean> {
    return this.navigate('/living/loan-list-options', { queryParams: { propertyNo, documentId } });
  }

  navigateToPriorityLoan(productName: string, creditorName: string): Promise<boolean> {
    return this.navigate('/living/priority-loan', { queryParams: { productName, creditorName } });
  }

  navigateToPricelist(): Promise<boolean> {
    return this.navigateByUrl('/living/pricelist');
  }

  private basePath(): string {
    // Read at the time of the navigation, because the base path comes from the data of the current
    // route.
    return this.ownBasePath() ?? this.fallback.fallbackBase;
  }
}
