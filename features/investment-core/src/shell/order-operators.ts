import type { ApiAcquisitionService } from '@tx-q7700/corvelle-sdk';
import { AUTH_API } from '@tx-q7700/corvelle-sdk/host-apis';
import type { Overlays } from '@tx-q7700/kit';
import {
  concatMap,
  defaultIfEmpty,
  defer,
  map,
  type MonoTypeOperatorFunction,
  Observable,
  of,
  type OperatorFunction,
} from 'rxjs';
import type { TradeFlowType, TradingAccessService, TradingSetupResponse } from '../contract';
import type { InvestmentModalsService } from './investment-modals.service';

/** Refreshes the customer's token if needed, so that it doesn't expire during the order. */
export function withTokenRefresh<T>(apiAcquisition: ApiAcquisitionService): MonoTypeOperatorFunction<T> {
  return (source) =>
    defer(() => {
      const acquired = apiAcquisition.getApi(AUTH_API).catch(() => undefined);
      return source.pipe(
        concatMap(async (value) => {
          (await acquired)?.refreshTokenBeforeCall();
          return value;
        }),
      );
    });
}

export function hideOverlayAfter<T>(overlays: Overlays): MonoTypeOperatorFunction<T> {
  return concatMap(async (value) => {
    await overlays.hideLoadingOverlay().catch(() => undefined);
    return value;
  });
}

/** Emits null if the customer must accept the trading agreement but declines. */
export function requireTradingAgreement<T extends Pick<TradingSetupResponse, 'showAcceptTradingAgreement'>>(
  modals: InvestmentModalsService,
): OperatorFunction<T, T | null> {
  return concatMap((setup) => {
    if (!setup.showAcceptTradingAgreement) return of(setup);
    return new Observable<T | null>((subscriber) => {
      const callback = (isAccepted?: boolean) => {
        subscriber.next(isAccepted ? setup : null);
        subscriber.complete();
      };
      const opening$ = modals.showModal$('AGREEMENT', {
        modalConfig: { componentProps: { agreementType: 'TRADING', callback } },
      });
      // Fails if the agreement can't be shown. Otherwise the order would wait forever.
      opening$.subscribe({ error: (error: unknown) => subscriber.error(error) });
    });
  });
}

/** Emits null if the customer may not buy the security from the preselected custody account. */
export function requireTradingAccess<T extends Pick<TradingSetupResponse, 'data'>>(
  access: TradingAccessService,
  flowType: TradeFlowType,
): OperatorFunction<T | null, T | null> {
  return concatMap((setup) => {
    const account = setup?.data?.custodyAccounts.find(({ defaultSelected }) => defaultSelected);
    if (flowType === 'SELL' || !setup || !account) return of(setup);
    return access.checkForTradingAccess(account.accountIdentifier.publicId, setup.data.securityDetails.id).pipe(
      defaultIfEmpty(false),
      map((hasAccess) => (hasAccess ? setup : null)),
    );
  });
}
