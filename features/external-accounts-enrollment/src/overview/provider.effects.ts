import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, concatMap, map, of, switchMap, tap } from 'rxjs';
import {
  accountsMayHaveChanged,
  activateNewAccounts,
  activateNewAccountsSuccess,
  fetchExternalAccountProviders,
  fetchExternalAccountProvidersFailure,
  fetchExternalAccountProvidersSuccess,
  removeExternalAccountProvider,
  removeExternalAccountProviderFailure,
  removeExternalAccountProviderSuccess,
} from '../store/actions';
import { ToastService } from '../toast.service';
import { ProviderService } from './provider.service';

@Injectable()
export class ProviderEffects {
  private readonly actions$ = inject(Actions);
  private readonly providers = inject(ProviderService);
  private readonly toasts = inject(ToastService);

  readonly fetch$ = createEffect(() =>
    this.actions$.pipe(
      ofType(fetchExternalAccountProviders),
      switchMap(() =>
        this.providers.getExternalAccountProviders().pipe(
          map(({ providers }) => fetchExternalAccountProvidersSuccess({ providers })),
          catchError(() => of(fetchExternalAccountProvidersFailure())),
        ),
      ),
    ),
  );

  readonly remove$ = createEffect(() =>
    this.actions$.pipe(
      ofType(removeExternalAccountProvider),
      // Who goes on to another bank hears of both.
      concatMap(({ provider: { providerId, providerName } }) => {
        const toast = (translationKey: string) => ({
          translationKey,
          translationParameters: { providerName },
        });
        return this.providers.removeProvider(providerId).pipe(
          tap(() =>
            this.toasts.displayToast({
              messageType: 'success',
              ...toast('external-accounts-edit.remove-bank-request.success'),
            }),
          ),
          map(() => removeExternalAccountProviderSuccess()),
          catchError((error: unknown) => {
            this.toasts.displayFailure(error, toast('external-accounts-edit.remove-bank-request.failure'));
            return of(removeExternalAccountProviderFailure(), accountsMayHaveChanged());
          }),
        );
      }),
    ),
  );

  readonly activate$ = createEffect(() =>
    this.actions$.pipe(
      ofType(activateNewAccounts),
      concatMap(({ providerId }) =>
        this.providers.activateNewAccounts(providerId).pipe(
          tap(({ numberOfNewAccountsAdded }) =>
            this.toasts.displayToast({
              messageType: 'success',
              translationKey:
                numberOfNewAccountsAdded === 1
                  ? 'external-accounts-edit.activate-new-accounts.one-new-account-activated'
                  : 'external-accounts-edit.activate-new-accounts.multiple-new-accounts-activated',
              translationParameters: { numberOfNewAccountsAdded },
            }),
          ),
          catchError((error: unknown) => {
            this.toasts.displayFailure(error, {
              translationKey: 'external-accounts-edit.activate-new-accounts.activate-new-accounts-failure',
            });
            return of(undefined);
          }),
          map(() => activateNewAccountsSuccess()),
        ),
      ),
    ),
  );
}
