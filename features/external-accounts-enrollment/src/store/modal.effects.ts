/*
 * Reacts to each action after which the accounts have changed or may have changed: it tells the
 * rest of the app and fetches the providers again. It also resets the state when the modal closes.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { map, tap } from 'rxjs';
import {
  accountsMayHaveChanged,
  activateNewAccountsSuccess,
  clearExternalAccounts,
  fetchExternalAccountProviders,
  modalIsClosing,
  removeExternalAccountProviderSuccess,
  renewLoginSuccess,
  submitEnrollmentCodeSuccess,
} from './actions';
import { ModalEventService } from './modal-event.service';

@Injectable()
export class ModalEffects {
  private readonly actions$ = inject(Actions);
  private readonly modalEvents = inject(ModalEventService);

  private readonly accountsChanged$ = this.actions$.pipe(
    ofType(
      submitEnrollmentCodeSuccess,
      renewLoginSuccess,
      activateNewAccountsSuccess,
      removeExternalAccountProviderSuccess,
      accountsMayHaveChanged,
    ),
  );

  /**
   * This stream repeats the actions it receives. Without `dispatch: false` they would be
   * dispatched again and trigger the effect endlessly. The promise isn't awaited, so the fetch
   * below doesn't depend on the container.
   */
  readonly tellContainer$ = createEffect(
    () => this.accountsChanged$.pipe(tap(() => void this.modalEvents.emitUpdateAccountsEventToContainerApplication())),
    { dispatch: false },
  );
  readonly loadAgain$ = createEffect(() => this.accountsChanged$.pipe(map(() => fetchExternalAccountProviders())));
  readonly clear$ = createEffect(() =>
    this.actions$.pipe(
      ofType(modalIsClosing),
      map(() => clearExternalAccounts()),
    ),
  );
}
