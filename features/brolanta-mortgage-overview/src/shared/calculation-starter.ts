import { inject, Injectable, type OnDestroy, signal } from '@angular/core';
import { ApiAcquisitionService } from '@tx-q7700/corvelle-sdk';
import { MORTGAGE_CALCULATION_API, type MortgageCalculationApi } from '@tx-q7700/corvelle-sdk/host-apis';
import { KitPage } from '@tx-q7700/kit';
import { catchError, defer, finalize, type Observable, Subscription, switchMap, tap } from 'rxjs';
import { LoadingErrorModalService } from './loading-error-modal.service';

/** Opens calculations for the component that provides it, one at a time. */
@Injectable()
export class CalculationStarter implements OnDestroy {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly errors = inject(LoadingErrorModalService);
  private running = Subscription.EMPTY;
  /** The application that calculates is being loaded. */
  readonly isLoading = signal(false);

  constructor() {
    // One that comes late must not take the customer away from where he went.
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

  /** What isn't open yet stays closed. */
  cancel(): void {
    this.running.unsubscribe();
  }

  ngOnDestroy(): void {
    this.cancel();
  }
}
