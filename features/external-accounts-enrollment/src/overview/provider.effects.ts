/*
 * Carries out the store's requests to load, remove and extend providers, and reports the results
 * as new actions. Loading goes straight to `ProviderService`, while the two changes run through
 * `BankChangesService.make`, whose result decides on the toast. After either change the list here
 * is not touched: the actions sent at the end make `ModalEffects` fetch it again.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import type { Action } from '@ngrx/store';
import { catchError, map, mergeMap, of, switchMap } from 'rxjs';
import { BankChangesService } from '../bank-changes.service';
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
import { type ExternalAccountProvider, ProviderService } from './provider.service';

@Injectable()
export class ProviderEffects {
  private readonly actions$ = inject(Actions);
  private readonly changes = inject(BankChangesService);
  private readonly providers = inject(ProviderService);
  private readonly toasts = inject(ToastService);

  /**
   * A newer fetch cancels the one still running, so an older answer can't replace a later one.
   * Errors are caught inside the inner pipe. Caught outside, the first failure would complete the
   * effect, and later fetches would be ignored.
   */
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

  /**
   * `mergeMap` lets a running removal finish when another one starts. `remove` resolves to a list
   * of actions, which the second `mergeMap` dispatches one by one in their order.
   */
  readonly remove$ = createEffect(() =>
    this.actions$.pipe(
      ofType(removeExternalAccountProvider),
      mergeMap(({ provider }) => this.remove(provider)),
      mergeMap((actions) => actions),
    ),
  );

  readonly activate$ = createEffect(() =>
    this.actions$.pipe(
      ofType(activateNewAccounts),
      mergeMap(({ providerId }) => this.activate(providerId)),
    ),
  );

  private async remove({ providerId, providerName }: ExternalAccountProvider): Promise<Action[]> {
    const texts = { providerName };
    const { outcome, wasShownElsewhere } = await this.changes.make(
      {
        name: 'external-accounts-edit.remove-bank-request.order',
        failure: 'external-accounts-edit.remove-bank-request.failure',
        texts,
        about: `bank ${providerId}`,
        change: 'remove',
        checkIfDone: () => this.providers.isRemoved(providerId),
      },
      this.providers.removeProvider(providerId),
    );
    // The order counts. The failure action ends the loading, then `accountsMayHaveChanged` starts
    // a new fetch, which sets `loading` again. The other way round, the overlay would vanish while
    // the list is still being fetched.
    if (outcome !== 'done') return [removeExternalAccountProviderFailure(), accountsMayHaveChanged()];
    if (!wasShownElsewhere)
      this.toasts.displayToast({
        messageType: 'success',
        translationKey: 'external-accounts-edit.remove-bank-request.success',
        translationParameters: texts,
      });
    return [removeExternalAccountProviderSuccess()];
  }

  private async activate(providerId: string): Promise<Action> {
    const { answer, wasShownElsewhere } = await this.changes.make(
      {
        name: 'external-accounts-edit.activate-new-accounts.order',
        failure: 'external-accounts-edit.activate-new-accounts.activate-new-accounts-failure',
        about: `bank ${providerId}`,
        change: 'add accounts',
      },
      this.providers.activateNewAccounts(providerId),
    );
    // Without an answer there is no number to report. One added account picks the singular text.
    // Any other number, 0 included, picks the plural text, with the number passed as a parameter.
    if (answer && !wasShownElsewhere)
      this.toasts.displayToast({
        messageType: 'success',
        translationKey:
          answer.numberOfNewAccountsAdded === 1
            ? 'external-accounts-edit.activate-new-accounts.one-new-account-activated'
            : 'external-accounts-edit.activate-new-accounts.multiple-new-accounts-activated',
        translationParameters: { ...answer },
      });
    // The reducer has no case for this action, so `loading` stays true until the fetch that
    // follows has ended.
    return activateNewAccountsSuccess();
  }
}
