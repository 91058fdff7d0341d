/*
 * Connects the template to a store that is created and destroyed with the component. The store's
 * view model arrives as one signal. The template first shows a failed load, then at most one of a
 * placeholder, a failed change or the accounts. A choice in the list goes to the store and comes
 * back through the view model, and the button sends it. If a reload fails while a list is already
 * there, the message and the old list can be shown together.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import {
  KitButton,
  KitEmptyState,
  KitFailed,
  KitFooter,
  KitLoadingOverlay,
  KitPlaceholder,
  KitTitle,
  loadInView,
  ModalRef,
} from '@tx-q7700/kit';
import { CurrentNemkontoComponent } from './current-nemkonto.component';
import { EligibleNemkontoAccountsComponent } from './eligible-nemkonto-accounts.component';
import { NemkontoLinkComponent } from './nemkonto-link.component';
import { NemkontoStore } from './nemkonto.store';

/** Shows the account to which public authorities pay (the NemKonto), and lets the customer choose another one. */
@Component({
  selector: 'app-account-nemkonto',
  imports: [
    CurrentNemkontoComponent,
    EligibleNemkontoAccountsComponent,
    KitButton,
    KitEmptyState,
    KitFailed,
    KitFooter,
    KitLoadingOverlay,
    KitPlaceholder,
    KitTitle,
    NemkontoLinkComponent,
    TranslatePipe,
  ],
  providers: [NemkontoStore],
  template: `
    <kit-title>{{ 'account-nemkonto.title' | translate }}</kit-title>
    @let state = viewModel();
    @let accounts = state.nemkontoAccounts;
    @if (accounts.error) {
      <kit-failed
        [kept]="!!accounts.eligible"
        [title]="'account-nemkonto.get-accounts-error.title' | translate"
        (retry)="store.requestNemkontoAccountsEffect()"
      >
        <app-nemkonto-link />
      </kit-failed>
    }
    @if (accounts.loading) {
      <kit-placeholder shape="rows" />
    } @else if (state.hasError; as error) {
      <kit-empty-state themeColor="warning" [iconName]="error.icon" [title]="error.title" [subtitle]="error.subtitle">
        <app-nemkonto-link />
      </kit-empty-state>
    } @else if (accounts.eligible) {
      <kit-loading-overlay [isLoading]="state.isLoading">
        <div class="kit-stack">
          @if (accounts.current || accounts.eligible.length) {
            <p>{{ 'account-nemkonto.subtitle' | translate }}</p>
          }
          @if (accounts.current) {
            <app-current-nemkonto [currentNemkonto]="accounts.current" [eligibleNemkontoAccounts]="accounts.eligible" />
          }
          <app-eligible-nemkonto-accounts
            [currentNemkonto]="accounts.current"
            [eligibleNemkontoAccounts]="accounts.eligible"
            [selectedAccount]="state.selectedNemkontoAccount"
            (selectNemkonto)="store.setSelectedAccount($event)"
          />
        </div>
      </kit-loading-overlay>
    }
    @if (state.showFooter) {
      <kit-footer>
        <button kitButton size="lg" data-testid="change" [disabled]="state.isSubmitDisabled" (click)="change()">
          {{ 'account-nemkonto.button-change-nemkonto' | translate }}
        </button>
      </kit-footer>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountNemkontoComponent {
  private readonly modalRef = inject(ModalRef);
  protected readonly store = inject(NemkontoStore);
  /**
   * requireSync makes toSignal throw if the observable has no value on subscription. The store
   * sets its initial state in its constructor, so a value is there and the template needs no check
   * for undefined.
   */
  protected readonly viewModel = toSignal(this.store.selectViewModel$, { requireSync: true });

  constructor() {
    // Uses the same effect as the retry button, so both paths clear an old error and keep a list
    // that is already there.
    loadInView(() => this.store.requestNemkontoAccountsEffect());
  }

  protected change(): void {
    const { modalRef } = this;
    // Without a chosen account nothing is sent. The promise is not awaited, because the store
    // reports a failure in the view model and closes the modal itself after a success.
    const publicId = this.viewModel().selectedNemkontoAccount?.publicId;
    if (publicId) void this.store.setNemkontoAndCloseModal({ publicId, modalRef });
  }
}
