import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { Orders } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import {
  catchError,
  concat,
  concatMap,
  defaultIfEmpty,
  defer,
  exhaustMap,
  forkJoin,
  map,
  mergeMap,
  type Observable,
  of,
  switchMap,
  takeUntil,
  tap,
  withLatestFrom,
} from 'rxjs';
import { GooglePayDrawerComponent } from '../screens/google-pay-drawer.component';
import { GooglePayErrorModalComponent } from '../screens/google-pay-error-modal.component';
import { GooglePayReceiptModalComponent } from '../screens/google-pay-receipt-modal.component';
import { type ProvisionedDevice, XpaysService } from '../wallet/xpays.service';
import {
  GooglePayActions,
  GooglePayProvisioningStatus as Status,
  GooglePaySelectors,
  type GooglePayState,
} from './google-pay.store';
import { GooglePayTokenRules } from './token-rules';

@Injectable()
export class GooglePayEffects {
  private readonly actions$ = inject(Actions);
  private readonly orders = inject(Orders);
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);
  private readonly xpays = inject(XpaysService);
  private readonly state$ = this.store.select(GooglePaySelectors.getGooglePayState);

  readonly openDrawer$ = createEffect(() =>
    this.actions$.pipe(
      ofType(GooglePayActions.openDrawer),
      exhaustMap(() => this.overlays.showModal({ component: GooglePayDrawerComponent, flavor: 'drawer' }).willClose),
      map(() => GooglePayActions.drawerClosed()),
    ),
  );

  readonly readWallet$ = createEffect(() =>
    this.actions$.pipe(
      ofType(GooglePayActions.openDrawer, GooglePayActions.walletChanged),
      withLatestFrom(this.store.select(GooglePaySelectors.getIsTokenizedRequestData)),
      switchMap(([, card]) =>
        forkJoin([
          orNothing(() => this.xpays.getActiveWalletId()),
          orNothing(() => this.xpays.getStableHardwareId()),
          orNothing(() => this.xpays.isTokenized(card)),
        ]),
      ),
      map(([wallet, device, token]) =>
        GooglePayActions.walletRead({
          walletId: wallet?.walletId,
          deviceId: device?.deviceId,
          isTokenized: token?.isTokenized,
        }),
      ),
    ),
  );

  readonly addCard$ = createEffect(() =>
    this.actions$.pipe(
      ofType(GooglePayActions.addCard),
      withLatestFrom(this.state$),
      concatMap(([, state]) => this.provision(state)),
    ),
  );

  readonly showOutcome$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(GooglePayActions.provisioningStatus),
        tap(({ status }) => {
          if (status === Status.PROVISIONING_SUCCESS)
            this.overlays.showModal({ component: GooglePayReceiptModalComponent, flavor: 'compact' });
          if (status === Status.PREPARING_ERROR || status === Status.PROVISIONING_ERROR)
            this.overlays.showModal({
              component: GooglePayErrorModalComponent,
              // The wallet may have added the card despite the error, so read it again.
              componentProps: { onClose: () => this.store.dispatch(GooglePayActions.walletChanged()) },
            });
        }),
      ),
    { dispatch: false },
  );

  readonly removeFromThisPhone$ = createEffect(() =>
    this.actions$.pipe(
      ofType(GooglePayActions.removeFromThisPhone),
      withLatestFrom(this.state$),
      exhaustMap(([, { provisioning }]) =>
        defer(() => this.removeToken(provisioning)).pipe(
          map(() => GooglePayActions.removedFromThisPhone({ logId: provisioning.logId })),
          catchError((error: unknown) =>
            of(GooglePayActions.removeFromThisPhoneFailed({ logId: provisioning.logId, error })),
          ),
        ),
      ),
    ),
  );

  readonly removeFromDevice$ = createEffect(() =>
    this.actions$.pipe(
      ofType(GooglePayActions.removeFromDevice),
      withLatestFrom(this.store.select(GooglePaySelectors.getGooglePayLogId)),
      mergeMap(([{ device }, logId = '']) => this.removeFrom(device, logId)),
    ),
  );

  private async removeFrom(device: ProvisionedDevice, logId: string): Promise<Action> {
    const text = (key: string) => this.translate.instant(key) as string;
    const { outcome, error, wasShownElsewhere } = await this.orders.place(
      { name: text('google-pay.device-remove-order'), about: `card ${logId}`, change: device },
      ({ send }) => send(this.xpays.removeProvisionedDevice(logId, device)),
    );
    if (outcome === 'done') return GooglePayActions.removedFromDevice({ device });
    const message = text(outcome === 'unknown' ? 'google-pay.device-remove-unknown' : 'google-pay.device-remove-error');
    if (!wasShownElsewhere) this.overlays.showToast({ message, messageType: 'warning' });
    return GooglePayActions.removeFromDeviceFailed({ device, error });
  }

  /**
   * First the bank prepares the card for the wallet on this phone, then the wallet adds it. If the customer closes the
   * drawer before the card is prepared, the rest is cancelled: the wallet must not open on another page.
   */
  private provision({ provisioning, ...phone }: GooglePayState): Observable<Action> {
    const { logId = '', bankName = '', productType = '' } = provisioning;
    const { cardNetwork = '', tokenServiceProvider = '', cardLastDigits = 0 } = provisioning;
    const to = (status: Status, error?: unknown) => GooglePayActions.provisioningStatus({ logId, status, error });

    const prepared = forkJoin({
      walletId: phone.walletId ? of(phone.walletId) : this.createWallet(),
      deviceId: phone.deviceId
        ? of(phone.deviceId)
        : defer(() => this.xpays.getStableHardwareId()).pipe(map(({ deviceId }) => deviceId)),
    }).pipe(
      switchMap((ids) => this.xpays.googlePayPrepareProvisioning({ logId, ...ids, cardNetwork, tokenServiceProvider })),
    );
    const taken = (opaquePaymentCard: string) =>
      defer(() =>
        this.xpays.googlePayProvisioning({
          opaquePaymentCard,
          cardNetwork,
          tokenServiceProvider,
          cardLastDigits,
          displayName: `${bankName} ${productType}`.trim(),
        }),
      ).pipe(
        map(() => to(Status.PROVISIONING_SUCCESS)),
        catchError((error: unknown) => of(to(Status.PROVISIONING_ERROR, error))),
      );
    return concat(
      of(to(Status.PREPARING)),
      prepared.pipe(
        takeUntil(this.actions$.pipe(ofType(GooglePayActions.drawerClosed))),
        defaultIfEmpty(undefined),
        switchMap((card) =>
          card
            ? concat(of(to(Status.PREPARING_SUCCESS), to(Status.PROVISIONING)), taken(card.opaquePaymentCard))
            : of(to(Status.NOT_INITIATED)),
        ),
        catchError((error: unknown) => of(to(Status.PREPARING_ERROR, error))),
      ),
    );
  }

  /** A phone on which Google Pay was never used has no wallet yet. */
  private createWallet(): Observable<string> {
    return defer(() => this.xpays.requestCreateWallet()).pipe(
      switchMap(() => this.xpays.getActiveWalletId()),
      map(({ walletId }) => walletId),
    );
  }

  private removeToken(card: GooglePayState['provisioning']): Observable<unknown> {
    const { cardNetwork, tokenServiceProvider, cardLastDigits } = GooglePayTokenRules.validateRemoveThisDeviceInput(
      card.cardNetwork,
      card.tokenServiceProvider,
      card.cardLastDigits,
    );
    return this.xpays.listTokens().pipe(
      map(({ tokens }) => GooglePayTokenRules.findTokenReferenceId(tokens, cardNetwork, cardLastDigits)),
      switchMap((tokenReferenceId) => this.xpays.requestDeleteToken({ tokenReferenceId, tokenServiceProvider })),
    );
  }
}

function orNothing<T>(read: () => Observable<T>): Observable<T | undefined> {
  return defer(read).pipe(catchError(() => of(undefined)));
}
