/*
 * Shows the accounts from a stream as options and emits a changed copy for each choice. The
 * component keeps no selection of its own: the parent must store the emitted account and send it
 * back through `accounts`, or later choices start from the old selection. The accounts it receives
 * are never modified.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitOption } from '@tx-q7700/kit';
import { type Observable, switchMap } from 'rxjs';
import type { BudgetAccount, BudgetShadowAccount } from '../contract';

/**
 * A list of accounts and their shadow accounts. Selecting an account selects all of them, and selecting all of them
 * selects the account.
 */
@Component({
  selector: 'app-accounts-picker',
  imports: [AmountPipe, KitCard, KitOption, TranslatePipe],
  styles: `
    :host {
      display: grid;
      gap: var(--kit-space-s);
    }
    .part {
      padding-inline-start: var(--kit-space-l);
    }
  `,
  template: `
    @for (account of shown(); track account.accountId.publicId) {
      <kit-card>
        <kit-option [checked]="!!account.selected" (checkedChange)="choose(account, $event)">
          <h3>{{ account.name }}</h3>
          @if (account.showDisposalAmount) {
            <p>
              {{ 'micro.budget.create-budget.account-step.disposal' | translate }}
              {{ account.disposalAmount | amount: 'showForeignCurrency' }}
            </p>
          }
          @if (account.balance) {
            <span slot="end" class="kit-amount">{{ account.balance | amount: 'showForeignCurrency' }}</span>
          }
        </kit-option>
        @for (part of account.shadowAccounts; track part.publicId) {
          <kit-option class="part" [checked]="!!part.selected" (checkedChange)="choosePart(account, part, $event)">
            <h3>{{ part.name }}</h3>
            @if (part.balance) {
              <span slot="end" class="kit-amount">{{ part.balance | amount: 'showForeignCurrency' }}</span>
            }
          </kit-option>
        }
      </kit-card>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountsPickerComponent {
  readonly accounts = input.required<Observable<readonly BudgetAccount[]>>();
  /** Emits the account with its new selection. */
  readonly accountSelected = output<BudgetAccount>();
  /**
   * The input is itself a stream, so `switchMap` leaves the old stream when the parent passes
   * another one. The value is undefined until the first accounts arrive, and the list is then
   * empty.
   */
  protected readonly shown = toSignal(toObservable(this.accounts).pipe(switchMap((accounts$) => accounts$)));

  protected choose(account: BudgetAccount, selected: boolean): void {
    // Gives every shadow account the same selection as the account. Without shadow accounts the
    // field stays undefined.
    const shadowAccounts = account.shadowAccounts?.map((part) => ({ ...part, selected }));
    this.accountSelected.emit({ ...account, selected, shadowAccounts });
  }

  protected choosePart(account: BudgetAccount, { publicId }: BudgetShadowAccount, selected: boolean): void {
    // The list exists here, because the template calls this method only from a row of that list.
    const shadowAccounts = account.shadowAccounts!.map((part) =>
      part.publicId === publicId ? { ...part, selected } : part,
    );
    // The account is selected only if all its parts are. With two selected parts, clearing one
    // emits the account as not selected, while the other part stays selected. A part without a
    // `selected` value counts as not selected.
    this.accountSelected.emit({ ...account, selected: shadowAccounts.every((part) => part.selected), shadowAccounts });
  }
}
