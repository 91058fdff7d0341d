/*
 * Carries a rename from the request to the notification: the effect hands each request to rename,
 * which opens the host's modal, shows a toast for the outcome and, after a success, announces the
 * change through the accounts API. A thrown error and a reported failure both end in the same
 * warning toast. The effect dispatches no action.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { createAction, props } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { ApiAcquisitionService, PressService } from '@tx-q7700/corvelle-sdk';
import { ACCOUNT_APPLICATION_API, ACCOUNTS_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { Overlays } from '@tx-q7700/kit';
import { catchError, EMPTY, from, mergeMap } from 'rxjs';

export const renameAccountRequest = createAction(
  '[Micro/Transactions] Rename Account Request',
  /** `partNames` are the names of all shadow accounts of the account; set only if one of them is renamed. */
  props<{ publicId: string; name: string; partNames?: readonly string[] }>(),
);

/** Opens the rename modal of the account application, and notifies the pages that show accounts. */
@Injectable()
export class RenameAccountEffects {
  private readonly actions$ = inject(Actions);
  private readonly apis = inject(ApiAcquisitionService);
  private readonly overlays = inject(Overlays);
  private readonly presses = inject(PressService);
  private readonly translate = inject(TranslateService);

  /**
   * With mergeMap, a new request doesn't cancel a rename that is still under way. Errors are
   * caught inside the inner stream, because one that reached the outer stream would end the
   * subscription to the actions.
   */
  readonly renameAccount$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(renameAccountRequest),
        mergeMap(({ publicId, name, partNames }) =>
          from(this.rename(publicId, name, partNames)).pipe(
            catchError(() => {
              this.warn();
              return EMPTY;
            }),
          ),
        ),
      ),
    { dispatch: false },
  );

  private async rename(publicId: string, name: string, partNames?: readonly string[]): Promise<void> {
    const accounts = await this.presses.unlessCustomerLeft(this.apis.getApi(ACCOUNT_APPLICATION_API));
    const result = await accounts?.openRenameAccountModal(publicId, name, partNames);
    // Without a result, be it for lack of the API or because the modal returned none, the rename
    // ends quietly and not as a failure.
    if (!result) return;
    // A reported success without a new name is treated as a failure too.
    if (!result.renameSuccessful || !result.accountNewName) {
      this.warn();
      return;
    }
    const message = this.translate.instant('rename-component.rename-success-message');
    this.overlays.showToast({ messageType: 'success', message });
    (await this.apis.getApi(ACCOUNTS_API)).emitAccountsChangedEvent({ type: 'ACCOUNT_INFO' });
  }

  private warn(): void {
    const message = this.translate.instant('rename-component.rename-error-info');
    this.overlays.showToast({ messageType: 'warning', message });
  }
}
