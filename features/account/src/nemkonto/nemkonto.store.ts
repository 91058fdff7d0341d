/*
 * Holds the accounts, the choice and the progress of a change for one page, and derives from them
 * the view model that the template reads. Loading and changing have their own loading and error
 * flags, so a failed load and a failed change can be told apart. A load fills the list, a choice
 * sets the selected account, and the change then runs as an order that normally ends by closing
 * the modal on success.
 */
import { inject, Injectable } from '@angular/core';
import { ComponentStore } from '@ngrx/component-store';
import { TranslateService } from '@ngx-translate/core';
import { Orders } from '@tx-q7700/corvelle-sdk';
import { type ModalRef, type Outcome, Overlays } from '@tx-q7700/kit';
import { catchError, EMPTY, map, switchMap, tap } from 'rxjs';
import { type NemkontoAccount, NemkontoService } from '../gateway';

interface NemkontoState {
  selectedAccount?: NemkontoAccount;
  nemkontoAccounts: {
    current?: NemkontoAccount;
    /**
     * Undefined until a load has succeeded. The loading flag depends on this, so an empty list
     * counts as loaded.
     */
    eligible?: readonly NemkontoAccount[];
    loading: boolean;
    error: boolean;
  };
  setNemkonto: { loading: boolean; error: boolean; outcome?: Outcome };
}

interface NemkontoError {
  title: string;
  subtitle: string;
  icon?: string;
}

const TOAST_DURATION = 3000;

@Injectable()
export class NemkontoStore extends ComponentStore<NemkontoState> {
  private readonly nemkonto = inject(NemkontoService);
  private readonly orders = inject(Orders);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  readonly selectNemkontoAccounts$ = this.select(({ nemkontoAccounts }) => nemkontoAccounts);
  readonly selectSelectedAccount$ = this.select(({ selectedAccount }) => selectedAccount);
  readonly selectIsLoading$ = this.select(
    ({ nemkontoAccounts, setNemkonto }) => nemkontoAccounts.loading || setNemkonto.loading,
  );
  readonly selectHasError$ = this.select(({ setNemkonto }): NemkontoError | null =>
    setNemkonto.error ? { ...this.saveErrorTexts(setNemkonto.outcome), icon: 'warning' } : null,
  );
  /**
   * A failed change keeps the button disabled, since choosing another account doesn't clear the
   * error.
   */
  readonly selectIsSubmitDisabled$ = this.select(
    this.selectHasError$,
    this.selectIsLoading$,
    this.selectSelectedAccount$,
    (hasError, isLoading, selectedAccount) => !!hasError || isLoading || !selectedAccount,
  );
  readonly selectShowFooter$ = this.select(({ nemkontoAccounts }) => !!nemkontoAccounts.eligible?.length);
  readonly selectViewModel$ = this.select({
    nemkontoAccounts: this.selectNemkontoAccounts$,
    selectedNemkontoAccount: this.selectSelectedAccount$,
    isLoading: this.selectIsLoading$,
    hasError: this.selectHasError$,
    isSubmitDisabled: this.selectIsSubmitDisabled$,
    showFooter: this.selectShowFooter$,
  });

  /**
   * The loading flag is only set while there is no list, so a reload leaves the accounts on the
   * page. A newer request cancels an older one through switchMap. The selected account is looked
   * up again by publicId, because the radio buttons need the object from the new list. If it is
   * gone, the selection becomes undefined and the button is disabled.
   */
  readonly requestNemkontoAccountsEffect = this.effect<void>((request$) =>
    request$.pipe(
      tap(() =>
        this.patchState(({ nemkontoAccounts }) => ({
          nemkontoAccounts: { ...nemkontoAccounts, loading: !nemkontoAccounts.eligible, error: false },
        })),
      ),
      switchMap(() =>
        this.nemkonto.getNemkontoAccounts().pipe(
          tap(({ currentNemkontoAccount: current, eligibleNemkontoAccounts: eligible }) =>
            this.patchState(({ selectedAccount }) => ({
              nemkontoAccounts: { current, eligible, loading: false, error: false },
              selectedAccount: eligible.find(({ publicId }) => publicId === selectedAccount?.publicId),
            })),
          ),
          catchError(() => {
            this.patchState(({ nemkontoAccounts }) => ({
              nemkontoAccounts: { ...nemkontoAccounts, loading: false, error: true },
            }));
            // Ends only the inner stream. If the error reached the outer one, the effect would
            // stop and a retry would do nothing.
            return EMPTY;
          }),
        ),
      ),
    ),
  );

  constructor() {
    // Gives every selector a value at once, which requireSync in the component relies on.
    super({ nemkontoAccounts: { loading: false, error: false }, setNemkonto: { loading: false, error: false } });
  }

  setSelectedAccount(selectedAccount: NemkontoAccount): void {
    this.patchState({ selectedAccount });
  }

  async setNemkontoAndCloseModal({ publicId, modalRef }: { publicId: string; modalRef: ModalRef }): Promise<void> {
    // Read before waiting, because a reload in the meantime can replace or clear the selection.
    const accountName = this.get().selectedAccount?.name;
    this.patchState({ setNemkonto: { loading: true, error: false } });
    const { outcome, wasShownElsewhere } = await this.orders.place(
      {
        name: this.translate.instant('account-nemkonto.order'),
        about: 'nemkonto',
        change: publicId,
        // Compares with the bank's current account: if public_id_2 was sent and is now current,
        // the change counts as made even though its answer was lost.
        checkIfDone: () =>
          this.nemkonto
            .getNemkontoAccounts()
            .pipe(map(({ currentNemkontoAccount: current }) => current?.publicId === publicId)),
      },
      ({ send }) => send(this.nemkonto.setNemkonto(publicId)),
    );
    // Any other outcome counts as a success below.
    if (outcome === 'refused' || outcome === 'unknown')
      return this.patchState({ setNemkonto: { loading: false, error: true, outcome } });
    this.patchState({ setNemkonto: { loading: false, error: false } });
    // The loading state is already reset here; only the message and the closing of the modal are
    // left out.
    if (wasShownElsewhere) return;
    this.overlays.showToast({
      message: this.translate.instant('account-nemkonto.success-message', { accountName }),
      messageType: 'success',
      durationInMs: TOAST_DURATION,
    });
    await modalRef.close();
  }

  private saveErrorTexts(outcome?: Outcome): NemkontoError {
    const isUnknown = outcome === 'unknown';
    return {
      title: this.translate.instant(
        isUnknown ? 'account-nemkonto.save-nemkonto-unknown.title' : 'account-nemkonto.save-nemkonto-error.title',
      ),
      subtitle: this.translate.instant(
        isUnknown ? 'account-nemkonto.save-nemkonto-unknown.subtitle' : 'account-nemkonto.save-nemkonto-error.subtitle',
      ),
    };
  }
}
