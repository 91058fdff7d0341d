/*
 * Turns one action into an opened modal by way of several gates: first the permission check, then
 * the operations toggle, then the lazy import of the component. A gate that isn't passed ends the
 * run without opening the creation modal. The accounts are requested before the import starts, so
 * that loading the data and loading the code overlap.
 */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { OpsTogglingService, PressService } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { exhaustMap, firstValueFrom } from 'rxjs';
import { TRANSFER_PERMISSION_CHECK } from '../../../consents/contract';
import { FeatureKeys } from '../../../core/contract';
import { injectBusyPress } from '../../transfer/modal/busy-press';
import { bsAccountsLoad, createDirectDebitAgreement } from '../contract';

/**
 * Opens the modal for a new direct debit agreement, from a paid bill or the list of recurring payments. Needs the
 * consent to transfers.
 */
@Injectable()
export class DirectDebitEntryEffects {
  private readonly actions$ = inject(Actions);
  private readonly busy = injectBusyPress();
  private readonly opsToggles = inject(OpsTogglingService);
  private readonly overlays = inject(Overlays);
  private readonly permission = inject(TRANSFER_PERMISSION_CHECK);
  private readonly presses = inject(PressService);
  private readonly router = inject(Router);
  private readonly store = inject(Store);

  /**
   * `exhaustMap` ignores further actions while `open` is running, so a double press can't open two
   * modals. `open` also waits for `presented`, which extends this until the modal is up.
   */
  readonly openCreation$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(createDirectDebitAgreement),
        exhaustMap(() => this.open()),
      ),
    { dispatch: false },
  );

  private async open(): Promise<void> {
    const answer = firstValueFrom(this.permission.createRedirectingTransferPermissionCheck(this.router.url));
    if (!(await this.busy(this.presses.unlessCustomerLeft(answer)))) return;
    const featureKey = FeatureKeys.RecurringPayments_SetupBSUnavailable;
    if ((await firstValueFrom(this.opsToggles.checkWithModal({ featureKey }))).blocking) return;
    // Dispatched only once both gates are passed, so that a stopped customer causes no request.
    // The result is not awaited here.
    this.store.dispatch(bsAccountsLoad());
    const creation = await this.busy(
      this.presses.unlessCustomerLeft(import('./recurring-payments-bs-create.component')),
    );
    if (!creation) return;
    const component = creation.RecurringPaymentsBsCreateComponent;
    await this.overlays.showModal({ component, size: 'full-height' }).presented;
  }
}
