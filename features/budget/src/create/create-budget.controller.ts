/*
 * Keeps the name and the selected accounts across the steps, which are separate modals. Accounts
 * from the service are merged with the stored selection for display, and changes from the picker
 * come back through `accountsSelected`. `createBudgetClicked` turns the stored input into a
 * request to `BudgetStore`. The input is cleared when `budgetCreated` emits and not when the
 * request is made.
 */
import { inject, Injectable } from '@angular/core';
import { ComponentStore } from '@ngrx/component-store';
import { BudgetStore } from '../base';
import type { BudgetAccount, ChosenAccount } from '../contract';
import { CreateBudgetService } from './create-budget.service';

interface CreateBudgetState {
  name: string;
  /** The account that was changed last is at the end. */
  selectedAccounts: readonly BudgetAccount[];
}

const nothing: CreateBudgetState = { name: '', selectedAccounts: [] };

/** The customer's input for a new budget. It is kept until the bank has created the budget. */
@Injectable({ providedIn: 'root' })
export class CreateBudgetController extends ComponentStore<CreateBudgetState> {
  private readonly createBudgetService = inject(CreateBudgetService);
  private readonly budgetStore = inject(BudgetStore);

  readonly name$ = this.select(({ name }) => name);
  readonly selectedAccounts$ = this.select(({ selectedAccounts }) => selectedAccounts);
  readonly isLoading$ = this.createBudgetService.isLoading$;
  readonly error$ = this.createBudgetService.error$;
  /**
   * A selected account is shown as its stored copy, which also holds the selection of its parts.
   * Others are shown without a selection. Until the service has accounts, the list is empty.
   */
  readonly viewModel = {
    accounts$: this.select(this.createBudgetService.accounts$, this.selectedAccounts$, (accounts = [], selected) =>
      accounts.map((account) => selected.find((each) => isSame(each, account)) ?? toUnselected(account)),
    ),
  };

  constructor() {
    // The state must be set before `refreshAccounts` and the subscription, since the selectors
    // emit only once there is a state.
    super(nothing);
    this.refreshAccounts();
    this.budgetStore.budgetCreated.subscribe(() => this.initialState());
  }

  initialState(): void {
    this.setState(nothing);
  }

  refreshAccounts(): void {
    this.createBudgetService.fetchRefreshAccounts();
  }

  nextBtnBudgetNameClicked(name: string): void {
    this.patchState({ name });
  }

  accountsSelected(account: BudgetAccount): void {
    // An account with only some of its parts selected has `selected: false`, but must still be
    // kept.
    const isChosen = account.selected || account.shadowAccounts?.some(({ selected }) => selected);
    this.patchState(({ selectedAccounts }) => {
      // Removing the old copy first prevents duplicates and moves the changed account to the end.
      const others = selectedAccounts.filter((each) => !isSame(each, account));
      return { selectedAccounts: isChosen ? [...others, { ...account }] : others };
    });
  }

  createBudgetClicked(): void {
    const { name, selectedAccounts } = this.state();
    // One account can give several entries, so the request may hold more entries than there are
    // selected accounts.
    this.budgetStore.createBudget({ budgetName: name, budgetAccounts: selectedAccounts.flatMap(toChosenAccounts) });
  }
}

/**
 * Compares ids, because the picker emits a new object for each change.
 */
const isSame = (one: BudgetAccount, other: BudgetAccount) => one.accountId.publicId === other.accountId.publicId;

/** Copies the account without the selection that the bank may send. */
const toUnselected = (account: BudgetAccount): BudgetAccount => ({
  accountId: { ...account.accountId },
  name: account.name,
  balance: account.balance,
  showDisposalAmount: account.showDisposalAmount,
  disposalAmount: account.disposalAmount,
  shadowAccounts: account.shadowAccounts?.map(({ balance, name, publicId }) => ({ balance, name, publicId })),
});

/** Returns the selected shadow accounts, or the whole account if none is selected. */
function toChosenAccounts({ name, accountId, shadowAccounts = [] }: BudgetAccount): ChosenAccount[] {
  // With two of three parts selected, the result is those two parts without the account itself.
  // With none, it is one entry for the account.
  const parts = shadowAccounts.filter(({ selected }) => selected);
  return parts.length > 0
    ? parts.map((part) => ({ name: part.name, publicId: part.publicId }))
    : [{ name, publicId: accountId.publicId }];
}
