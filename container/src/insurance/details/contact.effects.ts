/*
 * Connects the contact actions to what the user sees: one opens the contact drawer, another the
 * contact modal. A failed lead is only reported to telemetry here.
 */
import { inject, Injectable, type Type } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import type { Action } from '@ngrx/store';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { type ModalConfig, Overlays } from '@tx-q7700/kit';
import { exhaustMap, tap } from 'rxjs';
import { BancassuranceActions, BanTrackingEvent } from '../core/contract';
import { InsuranceContactDrawer } from './contact-drawer.component';
import { ContactMeModalComponent } from './contact-me-modal.component';

@Injectable()
export class ContactEffects {
  private readonly actions$ = inject(Actions);
  private readonly overlays = inject(Overlays);
  private readonly telemetry = inject(TelemetryService);

  /**
   * The injected fields above must be initialised first, because `createEffect` calls its function
   * at once.
   */
  readonly openContactDrawer$ = this.open(BancassuranceActions.openContactInfoModal, InsuranceContactDrawer, 'drawer');
  readonly openContactMeModal$ = this.open(BancassuranceActions.openContactMeModal, ContactMeModalComponent, 'modal');

  readonly reportFailedLead$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(BancassuranceActions.sendLeadFailure),
        tap(() => this.telemetry.trackUserAction({ type: BanTrackingEvent.SEND_LEAD_ERROR })),
      ),
    { dispatch: false },
  );

  /** `exhaustMap` ignores further presses while the modal is open. */
  private open(action: Action, component: Type<unknown>, flavor: ModalConfig['flavor']) {
    // Each call has its own `exhaustMap`, so an open drawer doesn't block the contact modal. The
    // same action works again once `closed` completes. `dispatch: false` is needed because the
    // emitted values aren't actions for the store.
    return createEffect(
      () =>
        this.actions$.pipe(
          ofType(action.type),
          exhaustMap(() => this.overlays.showModal({ component, flavor }).closed),
        ),
      { dispatch: false },
    );
  }
}
