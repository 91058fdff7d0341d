import { inject, Injectable, type OnDestroy, signal } from '@angular/core';
import { ApiAcquisitionService } from '@tx-q7700/corvelle-sdk';
import { MORTGAGE_CALCULATION_API, type MortgageCalculationApi } from '@tx-q7700/corvelle-sdk/host-apis';
import { KitPage } from '@tx-q7700/kit';
import { catchError, defer, finalize, type Observable, Subscription, switchMap, tap } from 'rxjs';
import { LoadingErrorModalService } from './loading-error-modal.service';

/** Opens a calculation in the calculation application, one at a time. Provided by the component that uses it. */
@Injectable()
export class CalculationStarter implements OnDestroy {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly errors = inject(LoadingErrorModalService);
  private running = Subscription.EMPTY;
  /** True while the calculation application loads. */
  readonly isLoading = signal(false);

  constructor() {
    // If the customer leaves the page, the calculation must not open any more.
    inject(KitPage, { optional: true })?.leave.subscribe(() => this.cancel());
  }

  start(open: (api: MortgageCalculationApi) => Observable<unknown>): void {
    if (!this.running.closed) return;
    this.isLoading.set(true);
    this.running = defer(() => this.apis.getApi(MORTGAGE_CALCULATION_API))
      .pipe(
        tap(() => this.isLoading.set(false)),
        switchMap(open),
        finalize(() => this.isLoading.set(false)),
        catchError(() => this.errors.showGenericLoadingErrorModal()),
      )
      .subscribe();
  }

  /** Cancels a calculation that hasn't opened yet. */
  cancel(): void {
    this.running.unsubscribe();
  }

  ngOnDestroy(): void {
    this.cancel();
  }
}
