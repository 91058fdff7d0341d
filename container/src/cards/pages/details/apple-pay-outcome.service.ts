/*
 * Turns wallet state in the store into the next Apple Pay step of one details page: prepared data
 * leads to a completing action, success and errors lead to a modal. The streams run through
 * select, which listens to the store only while a signal is true. Call observe once and in an
 * injection context, because takeUntilDestroyed gets no DestroyRef. While chooseEligibleCard has
 * its modal open, isChoosingCard silences completion and errors here.
 */
import { computed, inject, Injectable, Injector, type Signal, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { type MemoizedSelector, Store } from '@ngrx/store';
import { Overlays } from '@tx-q7700/kit';
import { EMPTY, exhaustMap, filter, map, merge, type Observable, switchMap } from 'rxjs';
import {
  ApplePayEligibleForProvisioningComponent,
  ApplePayProvisioningErrorModalComponent,
  ApplePayProvisioningSuccessModalComponent,
} from '../../wallet/apple-pay-modals';
import { MobilePaymentActions, MobilePaymentSelectors } from '../../wallet/contract';

/** Adds the card of a details page to the wallet once Apple Pay has prepared it, and shows the outcome. */
@Injectable()
export class ApplePayOutcomeService {
  private readonly injector = inject(Injector);
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);
  /** True while the modal with all eligible cards is open. That modal completes and reports its cards itself. */
  private readonly isChoosingCard = signal(false);

  /** Acts only while the page is in view, and only for its own card: the store may have data of another card. */
  observe(ownCardId: string, isInView: Signal<boolean>): void {
    const isResponsible = computed(() => isInView() && !this.isChoosingCard());

    // Data with isEligibleCard set is left to the modal with all eligible cards.
    this.select(MobilePaymentSelectors.getApplePrepareProvisioningData, isResponsible)
      .pipe(filter(({ cardId, isEligibleCard }) => !isEligibleCard && cardId === ownCardId))
      .subscribe((prepareProvisioningResponse) =>
        this.store.dispatch(MobilePaymentActions.appleCompleteCardProvisioning({ prepareProvisioningResponse })),
      );

    // Uses isInView rather than isResponsible, so success is shown even while the choosing modal
    // is open. exhaustMap ignores further emissions until the success modal has closed.
    this.select(MobilePaymentSelectors.showCardProvisioningSuccessModal, isInView)
      .pipe(exhaustMap(() => this.overlays.showModal({ component: ApplePayProvisioningSuccessModalComponent }).closed))
      .subscribe(() => {
        this.store.dispatch(MobilePaymentActions.didCloseAppleProvisioningSuccessModal());
        // Prepared data left in the store would be selected again on the next return to the page,
        // and the same card completed once more.
        this.store.dispatch(MobilePaymentActions.clearApplePrepareProvisioningData());
      });

    // Both errors share one exhaustMap, so two failures at once open one modal. Provisioning
    // errors bring their own message; preparation errors get a fixed text key.
    merge(
      this.select(MobilePaymentSelectors.getApplePayCardProvisioningError, isResponsible).pipe(
        map(({ message }) => message),
      ),
      this.select(MobilePaymentSelectors.getApplePayPrepareProvisioningError, isResponsible).pipe(
        map(() => 'apple-pay.error-message'),
      ),
    )
      .pipe(
        exhaustMap((errorMessage) => {
          const componentProps = { errorMessage };
          return this.overlays.showModal({ component: ApplePayProvisioningErrorModalComponent, componentProps }).closed;
        }),
      )
      .subscribe(() => this.store.dispatch(MobilePaymentActions.clearAppleProvisioningErrors()));
  }

  async chooseEligibleCard(): Promise<void> {
    this.isChoosingCard.set(true);
    await this.overlays.showModal({ component: ApplePayEligibleForProvisioningComponent }).closed;
    this.isChoosingCard.set(false);
  }

  private select<T>(selector: MemoizedSelector<object, T>, isOn: Signal<boolean>): Observable<NonNullable<T>> {
    // switchMap drops the store subscription when the signal turns false. When it turns true
    // again, select emits the current value at once, so state that changed meanwhile is still
    // handled. The filter stops null and false alike.
    return toObservable(isOn, { injector: this.injector }).pipe(
      switchMap((isListening) => (isListening ? this.store.select(selector) : EMPTY)),
      filter((value): value is NonNullable<T> => !!value),
      takeUntilDestroyed(),
    );
  }
}
